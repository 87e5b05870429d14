/*
 * The texts shown when a pick does not fit, looked up by the name of the element that shows them.
 * Shared parts are defined first and combined in the table at the end. $localize runs while the
 * module loads, so translations that are loaded at run time must be in place before that.
 */
import { HelpCenterArticleKey } from '../../../ui-kit/behaviours/help-center-article-links';
import { SelectorState } from '../flow/state-rules';

/**
 * The table accepts any string as a key, so a misspelt element name is not caught by the compiler
 * and finds no explanation.
 */
interface Explanation {
  heading: string;
  /**
   * Separate messages, so that one paragraph can be shared between explanations.
   */
  paragraphs: string[];
  /**
   * The article is named by its key, not by an address.
   */
  link?: { text: string; article: HelpCenterArticleKey };
  /** The search for the system, unless another is named. */
  back?: SelectorState;
}

/**
 * Has no back, so the entry for systems leads to the system search. The entries for boilers and
 * heat pumps spread this object and add their own back. The copies are shallow and share one
 * paragraphs array, which must not be changed in place.
 */
const NOT_COMPATIBLE: Explanation = {
  heading: $localize`kivo° is not compatible`,
  paragraphs: [
    $localize`We are sorry but kivo° is not compatible with the selected system.`,
    $localize`You can go back and change your selection if needed.`,
  ],
};

/**
 * Shared by both thermostat texts and by the receiver and boiler entries, so new wording here
 * reaches all of them. The time programmer has a link of its own.
 */
const WHICH_DEVICE: Explanation['link'] = {
  text: $localize`Which kivo° device replaces which control?`,
  article: 'whichDeviceReplacesWhat',
};

/**
 * The part between colons names the placeholder for translators and is not shown: 'Dequa' gives
 * "The Dequa is not made to replace a wired room thermostat." One translation thus serves both
 * products.
 */
const wiredThermostat = (product: string): Explanation => ({
  heading: $localize`You selected a wired room thermostat`,
  paragraphs: [
    $localize`The ${product}:product: is not made to replace a wired room thermostat.`,
    $localize`Go back and select the programmer, receiver or boiler that it will be wired to.`,
    $localize`A kivo° Brisel can replace your room thermostat.`,
  ],
  link: WHICH_DEVICE,
});

/**
 * Here the product does fit, but in place of the receiver. The text therefore sends the user back
 * for that part and suggests no other device.
 */
const wirelessThermostat = (product: string): Explanation => ({
  heading: $localize`You selected a wireless room thermostat`,
  paragraphs: [
    $localize`The ${product}:product: replaces the receiver of a wireless room thermostat, not the thermostat itself.`,
    $localize`Go back and select the receiver. It is usually mounted next to your boiler.`,
  ],
  link: WHICH_DEVICE,
});

/**
 * The middle paragraph of the three Brisel entries, between what does not fit and the devices that
 * would.
 */
const SELECT_THERMOSTAT = $localize`Go back and select the room thermostat that you want to replace.`;

/** By the name of the element that shows it. */
export const EXPLANATIONS: Record<string, Explanation> = {
  'app-incompatible-system': NOT_COMPATIBLE,
  'app-incompatible-boiler': { ...NOT_COMPATIBLE, back: 'BOILER_SELECTOR' },
  'app-incompatible-heat-pump': { ...NOT_COMPATIBLE, back: 'HEAT_PUMP_SELECTOR' },
  'app-incompatible-system-for-kd-with-rt': wiredThermostat('Dequa'),
  'app-incompatible-system-for-lq-with-rt': wiredThermostat('Relvin'),
  'app-incompatible-system-for-kd-with-rf-rt': wirelessThermostat('Dequa'),
  'app-incompatible-system-for-lq-with-rf-rt': wirelessThermostat('Relvin'),
  'app-incompatible-system-for-xu-with-aux-control': {
    heading: $localize`You selected a time programmer`,
    paragraphs: [
      $localize`The Brisel is not made to replace a time programmer.`,
      SELECT_THERMOSTAT,
      $localize`A kivo° Relvin or Dequa can replace your programmer.`,
    ],
    link: {
      text: $localize`How does kivo° replace a programmer (boiler control)?`,
      article: 'incompatibleDequaToRoomThermostat',
    },
  },
  'app-incompatible-system-for-xu-with-receiver': {
    heading: $localize`You selected a wireless receiver`,
    paragraphs: [
      $localize`The Brisel is not made to replace the receiver of a wireless room thermostat.`,
      SELECT_THERMOSTAT,
      $localize`A kivo° Relvin or Dequa can replace your receiver.`,
    ],
    link: WHICH_DEVICE,
  },
  'app-incompatible-system-for-xu-with-boiler': {
    heading: $localize`You selected a boiler`,
    paragraphs: [
      $localize`The Brisel takes the place of a wired room thermostat. It is not mounted at the boiler.`,
      SELECT_THERMOSTAT,
      $localize`If you have no room thermostat, a kivo° Relvin or Dequa can be wired to your boiler.`,
    ],
    link: WHICH_DEVICE,
  },
};
