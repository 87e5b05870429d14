/*
 * Words days, modes, temperatures and prices for the schedule pages, so that cards, lists and bars
 * say the same. The texts are looked up when a function is called. The functions keep no state,
 * and blockDaysText builds on the weekday titles.
 */
import { formatFigure } from '../../base/format-number';
import { formatTemperatureValue } from '../../base/temperature/temperature-text';
import { cardOf } from '../../core/schedules/day-types';
import { BlockDayType, ScheduleDayType } from '../../core/schedules/schedule';
import { AcMode, ZoneType } from '../../core/zones/zone';

/** The title of a weekday's card. Monday's names all the days that it stands for. */
export function i18nWeekday(weekday: string, type?: ScheduleDayType | null): string {
  // Other weekdays keep their own name under either grouping.
  if (weekday === 'monday' && type === 'ONE_DAY') return $localize`Monday - Sunday`;
  if (weekday === 'monday' && type === 'THREE_DAY') return $localize`Monday - Friday`;
  const names = new Map([
    ['monday', $localize`Monday`],
    ['tuesday', $localize`Tuesday`],
    ['wednesday', $localize`Wednesday`],
    ['thursday', $localize`Thursday`],
    ['friday', $localize`Friday`],
    ['saturday', $localize`Saturday`],
    ['sunday', $localize`Sunday`],
  ]);
  // The parameter is any string, so an unknown day must have an answer.
  return names.get(weekday) ?? '--';
}

/** The days on which a block holds. */
export function blockDaysText(dayType: BlockDayType): string {
  if (dayType === 'MONDAY_TO_SUNDAY') return i18nWeekday('monday', 'ONE_DAY');
  // SEVEN_DAY stands for no grouping here: it keeps a block that holds on Monday alone from being
  // titled as a span.
  return i18nWeekday(cardOf(dayType), dayType === 'MONDAY_TO_FRIDAY' ? 'THREE_DAY' : 'SEVEN_DAY');
}

/**
 * A short form that lists the cards of a week: one, three or seven of them.
 */
export function dayTypeLabel(type: ScheduleDayType): string {
  if (type === 'ONE_DAY') return $localize`Mon – Sun`;
  return type === 'THREE_DAY' ? $localize`Mon – Fri, Sat, Sun` : $localize`Mon, Tue, Wed, Thu, Fri, Sat, Sun`;
}

export function acModeText(mode: AcMode): string {
  const texts: Record<AcMode, string> = {
    AUTO: $localize`:Mode of air conditioning:AUTO`,
    HEAT: $localize`:Mode of air conditioning:HEAT`,
    COOL: $localize`:Mode of air conditioning:COOL`,
    DRY: $localize`:Mode of air conditioning:DRY`,
    FAN: $localize`:Mode of air conditioning:FAN`,
  };
  // The types rule this out, but a mode outside the table would show its raw name.
  return texts[mode] ?? mode;
}

/** 21° and 21.5°. */
export const degreesText = (value: number): string =>
  `${formatTemperatureValue({ value, precision: Number.isInteger(value) ? 1 : 0.1 })}°`;

/**
 * A missing price is handed on as NaN and not as 0, since 0 is a real price: it gives "0 p" with
 * the unit p. Fractions are cut to three digits at most.
 */
export const priceText = (value: number | null | undefined, unit: string): string =>
  `${formatFigure(value ?? NaN, { maximumFractionDigits: 3 })} ${unit}`;

/** The name of the switch that turns a heated room or hot water on. */
export const powerLabel = (type: ZoneType): string =>
  type === 'HOT_WATER' ? $localize`Hot Water` : $localize`Heating`;
