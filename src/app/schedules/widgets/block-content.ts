/*
 * Turns the content of a block into class names and words. Both class functions build a record of
 * name to condition and let namesOf keep the names that hold, sharing the plain states for off and
 * prices. The bar takes a flag for heating, the card a block type, so the two can colour the same
 * content differently.
 */
import { UiScheduleBlock, UiScheduleBlockContent } from '../../core/schedules/display-blocks';
import { acModeText, degreesText, priceText } from './schedule-texts';

/** How a block's card words what the block says. */
export type ScheduleBlockType = 'TARGET' | 'CUSTOM' | 'HOT_WATER' | 'FRIM';

type Content = UiScheduleBlockContent | null | undefined;

export const isAcBlockContent = (content: Content): boolean =>
  content?.type === 'FRIM_TEMPERATURE' || content?.type === 'FRIM_MODE';

export const isPriceContent = (content: Content): boolean => !!content?.type.includes('PRICE');

/**
 * Each air conditioning content falls on exactly one side: HEAT heats, and every other mode, even
 * a missing one, counts as cooling.
 */
const acHeats = (content: Content): boolean => isAcBlockContent(content) && content?.mode === 'HEAT';
const acCools = (content: Content): boolean => isAcBlockContent(content) && content?.mode !== 'HEAT';

/**
 * Keeps the order in which the record lists its keys, and leaves out flags that are undefined as
 * well as false.
 */
const namesOf = (states: Record<string, boolean>): string[] => Object.keys(states).filter((name) => states[name]);

const plainStates = (content: Content): Record<string, boolean> => ({
  off: content?.type === 'OFF',
  'price-low': content?.type === 'PRICE_LOW',
  'price-medium': content?.type === 'PRICE_MEDIUM',
  'price-high': content?.type === 'PRICE_HIGH',
});

/** The classes that colour and shape a block of the day bar. */
export function barClasses({ content, isFirst, isLast, isMain }: UiScheduleBlock, isHeatingType: boolean): string[] {
  const type = content?.type;
  // TEMPERATURE alone does not tell a room from hot water, so isHeatingType decides. A
  // FRIM_TEMPERATURE gets cooling in any mode; with HEAT it carries heating as well.
  return namesOf({
    heating: (type === 'TEMPERATURE' && isHeatingType) || acHeats(content),
    'hot-water': !isHeatingType && (type === 'TEMPERATURE' || type === 'ON'),
    cooling: type === 'FRIM_TEMPERATURE' || acCools(content),
    ...plainStates(content),
    'is-standby': type === 'STAND_BY',
    equira: type === 'EQUIRA',
    'is-first': isFirst,
    'is-last': isLast,
    'is-main': isMain,
  }).map((name) => `schedule-block--${name}`);
}

/** The classes that colour a block's card. */
export function cardClasses({ content, isMain }: UiScheduleBlock, blockType?: ScheduleBlockType): string[] {
  // Here the block type colours the card, whatever the content: an OFF block of type CUSTOM gets
  // both heating and off.
  return namesOf({
    heating: blockType === 'TARGET' || blockType === 'CUSTOM' || acHeats(content),
    cooling: acCools(content),
    'hot-water': blockType === 'HOT_WATER' && isMain,
    ...plainStates(content),
    'is-main': isMain,
  });
}

export const offText = (content: Content): string =>
  content?.isHotWater ? $localize`:Hot water|:Off` : $localize`Off`;

/** The second line of a block's card. */
export function cardText(content: Content, blockType: ScheduleBlockType | undefined, priceUnit: string): string {
  // Off and prices come first: an OFF block of hot water must not read as "Hot Water", and a price
  // is a number too, which would otherwise be worded as degrees.
  if (content?.type === 'OFF') return offText(content);
  if (isPriceContent(content)) return priceText(content?.value, priceUnit);
  // The check is for a number, not for truth, so 0 still gives a text.
  const degrees = typeof content?.value === 'number' ? degreesText(content.value) : '';
  if (blockType === 'TARGET' && degrees) return $localize`Comfort (${degrees}:temperature:)`;
  if (blockType === 'HOT_WATER') return degrees ? $localize`Hot Water (${degrees}:temperature:)` : $localize`Hot Water`;
  if (degrees) return degrees;
  if (isAcBlockContent(content) && content?.mode) return acModeText(content.mode);
  return content?.type === 'ON' ? $localize`On` : '';
}
