/*
 * Checks the colour classes of the bar and the card and the card's wording with one table. Each
 * row holds a content, the card's block type, the expected bar colours, the expected card colours
 * and the text.
 */
import { UiScheduleBlock, UiScheduleBlockContent } from '../../core/schedules/display-blocks';
import { ScheduleBlockType, barClasses, cardClasses, cardText } from './block-content';

/**
 * The blocks are main ones, because a card gets its hot-water class only then.
 */
const block = (content?: UiScheduleBlockContent) => ({ content, isMain: true }) as UiScheduleBlock;

it.each<[UiScheduleBlockContent | undefined, ScheduleBlockType | undefined, string, string, string]>([
  [{ type: 'TEMPERATURE', value: 21.5 }, 'CUSTOM', 'heating', 'heating', '21.5°'],
  [{ type: 'TEMPERATURE', value: 21 }, 'TARGET', 'heating', 'heating', 'Comfort (21°)'],
  [{ type: 'TEMPERATURE', value: 55 }, 'HOT_WATER', 'hot-water', 'hot-water', 'Hot Water (55°)'],
  [{ type: 'ON' }, 'HOT_WATER', 'hot-water', 'hot-water', 'Hot Water'],
  [{ type: 'OFF' }, 'FRIM', 'off', 'off', 'Off'],
  [{ type: 'FRIM_TEMPERATURE', value: 22, mode: 'HEAT' }, 'FRIM', 'heating cooling', 'heating', '22°'],
  [{ type: 'FRIM_MODE', mode: 'DRY' }, 'FRIM', 'cooling', 'cooling', 'DRY'],
  [{ type: 'PRICE_LOW', value: 0 }, undefined, 'price-low', 'price-low', '0 p'],
  [undefined, undefined, '', '', ''],
])('colours and words %j as a %s block', (content, type, inBar, onCard, text) => {
  // Strips the prefix that bar classes alone carry and drops is-main, so both lists compare as
  // plain colours. Their order counts: 'heating cooling' is not 'cooling heating'.
  const colours = (classes: string[]) =>
    classes
      .map((name) => name.replace('schedule-block--', ''))
      .filter((name) => name !== 'is-main')
      .join(' ');
  expect(colours(barClasses(block(content), type === 'CUSTOM' || type === 'TARGET'))).toBe(inBar);
  expect(colours(cardClasses(block(content), type))).toBe(onCard);
  expect(cardText(content, type, 'p')).toBe(text);
});
