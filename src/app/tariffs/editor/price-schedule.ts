import { EquiraPriceBlock, EquiraTariff } from '../../core/equira/equira';
import { UiSchedule, UiScheduleBlockContentType, Weekday, byWeekday, toDisplayBlocks } from '../../schedules';
import { priceAsTyped } from './typed-price';

export type PriceSchedule = Record<Weekday, EquiraPriceBlock[]>;

/** A tariff as the editor holds it: it always has a week to show. */
export interface EditedTariff extends EquiraTariff {
  schedule: PriceSchedule;
  /** As typed. */
  flatPrice: string;
}

export const defaultTimeOfUseSchedule: PriceSchedule = byWeekday(() => [
  { start: '00:00', end: '06:00', value: 10 },
  { start: '06:00', end: '18:00', value: 35 },
  { start: '18:00', end: '24:00', value: 20 },
]);

export const flatSchedule = (value: number): PriceSchedule =>
  byWeekday(() => [{ start: '00:00', end: '24:00', value }]);

/** The week of a flat tariff only holds its price, so a change to time of use starts from the defaults. */
export const toEditedTariff = ({ type, schedule }: EquiraTariff): EditedTariff =>
  type === 'FLAT'
    ? { type, schedule: defaultTimeOfUseSchedule, flatPrice: priceAsTyped(schedule?.monday[0]?.value) }
    : { type, schedule: schedule ?? defaultTimeOfUseSchedule, flatPrice: '' };

const priceLevel = (value: number): UiScheduleBlockContentType =>
  value < 20 ? 'PRICE_LOW' : value < 40 ? 'PRICE_MEDIUM' : 'PRICE_HIGH';

/** A block's id is its position in the day. */
export const toPriceUiSchedule = (schedule: PriceSchedule): UiSchedule =>
  byWeekday((weekday) =>
    toDisplayBlocks(schedule[weekday] ?? [], ({ value }, position) => ({
      id: String(position),
      isMain: true,
      content: { type: priceLevel(value), value },
    })),
  );

export const fromPriceUiSchedule = (uiSchedule: UiSchedule): PriceSchedule =>
  byWeekday((weekday) =>
    uiSchedule[weekday].map(({ start, end, content }) => ({ start, end, value: content?.value ?? 0 })),
  );
