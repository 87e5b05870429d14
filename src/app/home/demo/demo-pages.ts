/*
 * Holds the texts and symbols of the demo's feature descriptions, keyed by the name that also
 * appears in the route. For `details/geofencing` the route passes `geofencing` as data, the
 * details component looks that key up here, and the heading reads "Heating that follows you". The
 * quick actions page takes its points from `QUICK_ACTION_RESULTS`, so a change there alters the
 * demo as well. The `$localize` texts are evaluated when the module is first imported, so
 * translations loaded at runtime must be in place before that.
 */
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { QUICK_ACTION_RESULTS } from '../quick-actions/quick-action-results';

/**
 * Each name does double duty as a path segment below `details` and as a key of `DEMO_PAGES`. The
 * record type makes the compiler demand an entry for every name added here. The `PAGES` list in
 * the demo routes has no such check: it accepts only these names but may leave some out, so a new
 * page has to be added there by hand to be reachable.
 */
export type DemoPage =
  | 'air-comfort'
  | 'geofencing'
  | 'valtry'
  | 'tendra'
  | 'assist'
  | 'smart-schedule'
  | 'climate-report'
  | 'open-window-detection'
  | 'quick-actions';

/**
 * All fields are required, so a page cannot leave out its symbol or lead. The details component
 * renders the content as it is, with no fallback for an empty text.
 */
interface DemoPageContent {
  /**
   * The large symbol above the heading, drawn at 56px. It is hidden from assistive technology, so
   * the title has to carry the meaning alone.
   */
  symbol: SymbolName;
  /**
   * Becomes the `h1` of the page, the element from which the panel gets its name.
   */
  title: string;
  lead: string;
  /**
   * Shown in the order given. The list in the details component is tracked by `text`, so the texts
   * within one page must differ from each other.
   */
  points: { symbol: SymbolName; text: string }[];
}

/** What the demo tells about the features that it cannot show at work. */
export const DEMO_PAGES: Record<DemoPage, DemoPageContent> = {
  'air-comfort': {
    symbol: 'air-comfort',
    title: $localize`Know when to open a window`,
    lead: $localize`Air comfort compares the air in your rooms with the weather outside.`,
    points: [
      { symbol: 'temperature', text: $localize`Temperature and humidity of every room, side by side` },
      { symbol: 'open-window', text: $localize`How fresh the air is, and when to let new air in` },
      { symbol: 'lightbulb', text: $localize`Advice when a room is too damp or too dry` },
    ],
  },
  geofencing: {
    symbol: 'geofencing',
    title: $localize`Heating that follows you`,
    lead: $localize`When the last person leaves, the heating turns down. It turns up again on the way home.`,
    points: [
      { symbol: 'phone-location', text: $localize`The phones of everybody at home take part` },
      { symbol: 'home-area', text: $localize`You choose at what distance you count as away` },
      { symbol: 'away-mode', text: $localize`Every room has a temperature of its own for that time` },
    ],
  },
  valtry: {
    symbol: 'valtry-outline',
    title: $localize`See what heating costs`,
    lead: $localize`Valtry turns meter readings and bills into consumption and costs.`,
    points: [
      { symbol: 'electricity-tariff', text: $localize`Costs of every day and every month` },
      { symbol: 'temperature', text: $localize`What one degree less would save` },
      { symbol: 'energy-savings-leaf', text: $localize`How much your home has saved so far` },
    ],
  },
  tendra: {
    symbol: 'tendra-widget-xl',
    title: $localize`Care for your heating`,
    lead: $localize`Tendra watches the heating and tells you when a room stays cold.`,
    points: [
      { symbol: 'bell', text: $localize`A message as soon as something is wrong` },
      { symbol: 'check-sign', text: $localize`Steps to find the cause and put it right yourself` },
      { symbol: 'wrench', text: $localize`Help from a professional when it takes one` },
    ],
  },
  assist: {
    symbol: 'ai',
    title: $localize`A home that acts by itself`,
    lead: $localize`Velino notices what happens in your home and adjusts the heating.`,
    points: [
      { symbol: 'geofencing', text: $localize`Nobody at home: the heating turns down` },
      { symbol: 'open-window', text: $localize`Window open: the room stops heating` },
      { symbol: 'weather-adaptation', text: $localize`Sun ahead: the rooms need less heat` },
    ],
  },
  'smart-schedule': {
    symbol: 'schedule-button-flat',
    title: $localize`The right temperature at every hour`,
    lead: $localize`Each room follows a schedule of its own.`,
    points: [
      { symbol: 'next-time-block', text: $localize`Time blocks, each with its temperature` },
      { symbol: 'copy', text: $localize`One day planned and copied to the others` },
      {
        symbol: 'manual-overlay-filled',
        text: $localize`Changed by hand at any time, until the schedule takes over again`,
      },
    ],
  },
  'climate-report': {
    symbol: 'climate-report-button-flat',
    title: $localize`How the day went`,
    lead: $localize`The Climate Report shows the temperature and humidity of a room, hour by hour.`,
    points: [
      { symbol: 'space-heating', text: $localize`When the room was heated, and how much` },
      { symbol: 'open-window', text: $localize`When a window was open` },
      { symbol: 'schedule-button-flat', text: $localize`Earlier days, too, with a subscription` },
    ],
  },
  'open-window-detection': {
    symbol: 'open-window',
    title: $localize`No heat for the street`,
    lead: $localize`An open window cools a room quickly. kivo\u2060° notices it and stops heating there.`,
    points: [
      { symbol: 'bell', text: $localize`A message while the window is open` },
      { symbol: 'pause', text: $localize`Heating pauses for 15 minutes, or as long as you choose` },
      { symbol: 'space-heating', text: $localize`One tap and the room heats again` },
    ],
  },
  'quick-actions': {
    symbol: 'power-off',
    title: $localize`Every room with one tap`,
    lead: $localize`Quick actions change the whole home at once.`,
    points: [
      { symbol: 'power-off', text: QUICK_ACTION_RESULTS.off },
      { symbol: 'boost', text: QUICK_ACTION_RESULTS.boost },
      { symbol: 'smart-schedule-resume', text: QUICK_ACTION_RESULTS.schedule },
    ],
  },
};
