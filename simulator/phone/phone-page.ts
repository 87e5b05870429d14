/*
 * Builds the HTML of the simulated phone on the server: the device with its frame, the forms
 * beside it, the message log and the scripts that drive them. Browser code travels as text, since
 * a function placed in a template literal turns into its source; it can therefore use nothing from
 * its module. The first script defines connectPhone and starts runPhone with it, and the second
 * runs the location and device setup forms for the same resident. The ids, classes and data
 * attributes written here are what those scripts and the styles look for.
 */
import { OFFER_TYPES } from '../homes/offers.ts';
import { HOLDINGS } from '../homes/subscription.ts';
import type { User } from '../homes/model.ts';
import { escapeHtml, page } from '../http/page.ts';
import type { PhoneOptions } from './bridge.ts';
import { DEVICE_SETUP_FORM, runDeviceSetupForm } from './device-setup.ts';
import { LOCATION_FORM, runLocationForm } from './location-form.ts';
import { runPhone } from './phone-page-script.ts';
import { PHONE_STYLES } from './phone-styles.ts';
import { SCANNER_FORM, SCANNER_SCREEN, scannerScreen } from './scanner.ts';
import { storeScreens } from './store-script.ts';

/**
 * The drawing goes in unescaped, so it has to be finished SVG markup on a 24 by 24 grid.
 */
const icon = (drawing: string) => `<svg class="icon" viewBox="0 0 24 24" aria-hidden="true">${drawing}</svg>`;

/**
 * The value of tab does more than label a button: runPhone compares it with the active tab, sends
 * it to the application and, for older versions, puts it in lower case into the path, so SETTINGS
 * opens web-view/settings.
 */
const TABS = [
  {
    tab: 'HOME',
    name: 'Home',
    drawing: `<path d="M4 10.4a2 2 0 0 1 .8-1.6l6-4.4a2 2 0 0 1 2.4 0l6 4.4a2 2 0 0 1 .8 1.6v7.1a2.5 2.5 0 0 1-2.5 2.5h-11A2.5 2.5 0 0 1 4 17.5z"/><circle class="dot" cx="12" cy="13.5" r="2"/>`,
  },
  {
    tab: 'SETTINGS',
    name: 'Settings',
    drawing: `<path d="M4 8h7M17 8h3M4 16h3M13 16h7"/><circle cx="14" cy="8" r="3"/><circle class="dot" cx="10" cy="16" r="3.2"/>`,
  },
  {
    tab: 'MORE',
    name: 'More',
    drawing: `<circle class="dot" cx="5.5" cy="12" r="1.9"/><circle class="dot" cx="12" cy="12" r="1.9"/><circle class="dot" cx="18.5" cy="12" r="1.9"/>`,
  },
];

const BATTERY =
  '<svg viewBox="0 0 44 14" aria-hidden="true"><path d="M0 9h3v4H0zM5 6h3v7H5zM10 3h3v10h-3zM15 0h3v13h-3zM26 1h14a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H26a2 2 0 0 1-2-2V3a2 2 0 0 1 2-2zm0 2v8h14V3zm1 1h9v6h-9zM43 5h1v4h-1z"/></svg>';

/**
 * Escapes both texts of each entry. If chosen matches no value, nothing is marked and the browser
 * selects the first entry.
 */
const options = (values: [value: string, name: string][], chosen: string) =>
  values
    .map(([value, name]) => {
      const mark = value === chosen ? ' selected' : '';
      return `<option value="${escapeHtml(value)}"${mark}>${escapeHtml(name)}</option>`;
    })
    .join('');

/**
 * The empty value stands first and is preselected, so an untouched list submits an empty string
 * rather than one of the names.
 */
const choices = (nothing: string, names: string[]) =>
  options([['', nothing], ...names.map((name): [string, string] => [name, name])], '');

/**
 * Only the value is escaped. The other arguments go in as they are, which lets the last one carry
 * whole attributes such as required.
 */
const field = (name: string, label: string, value = '', more = '') =>
  `<label>${label}<input name="${name}" value="${escapeHtml(value)}" ${more}></label>`;

/** The application in a phone, with what the phone's owner can do beside it and all that the two say to each other. */
export function phonePage(phone: PhoneOptions & { open: string }, users: User[], bridge: string): string {
  const systems = options(
    [
      ['ANDROID', 'Android'],
      ['IOS', 'iOS'],
    ],
    phone.os,
  );
  // Residents are identified by email. With no user given, none is marked and the browser shows
  // the first, the same one that the server falls back to.
  const residents = options(
    users.map(({ email, name }) => [email, name]),
    phone.user,
  );
  const tabs = TABS.map(({ tab, name, drawing }) => `<button data-tab="${tab}">${icon(drawing)}${name}</button>`);
  // The form without data-push has no script: it submits by GET to this address, and its field
  // names are the query that the route reads. The scripts come after the markup because they look
  // up their elements at once. In the JSON every opening angle bracket is written as an escape, so
  // that a value containing a closing script tag cannot end the script early; the browser reads
  // back the same text.
  const content = `
    <main class="phone is-${phone.os.toLowerCase()}">
      <div class="status"><span id="time"></span>${BATTERY}</div>
      <iframe id="web-view" title="kivo°"></iframe>
      <nav class="tabs" aria-label="Phone app" hidden>${tabs.join('')}</nav>
      <div class="system">
        <button data-back aria-label="Back">${icon('<path d="m14.5 5-7 7 7 7"/>')}</button><i></i><button disabled></button>
      </div>
      <section class="screen" hidden>
        <h2></h2><p></p><button class="button is-main" id="return">Back to kivo°</button>
      </section>
      ${SCANNER_SCREEN}
      <section class="store" aria-labelledby="store-title" hidden><h2 id="store-title"></h2><p></p><div></div></section>
    </main>
    <aside>
      <h1>Phone</h1>
      <form>
        <label>System<select name="os">${systems}</select></label>
        ${field('version', 'App version', phone.version)}
        <label>Resident<select name="user">${residents}</select></label>
        ${field('open', 'Page', phone.open)}
        <button class="button is-main">Open</button>
      </form>
      <form data-push="onDeepLink">
        ${field('url', 'Link that somebody taps', '', 'placeholder="https://app.kivo.example/…" required')}
        <button class="button">Open link</button>
      </form>
      ${SCANNER_FORM}
      ${DEVICE_SETUP_FORM}
      ${LOCATION_FORM}
      <form id="subscription">
        <label>Subscription of the home<select name="holding">${choices('As it is', Object.keys(HOLDINGS))}</select></label>
        <label>Offer<select name="offerType">${choices('The usual one', OFFER_TYPES)}</select></label>
        <button class="button">Set</button>
      </form>
      <ol class="log" aria-label="Messages"></ol>
    </aside>
    <script>${bridge} (${runPhone})(${JSON.stringify(phone).replaceAll('<', '\\u003c')}, connectPhone, ${storeScreens}, ${scannerScreen});</script>
    <script>for (const run of [${runLocationForm}, ${runDeviceSetupForm}]) run(${JSON.stringify(phone.user).replaceAll('<', '\\u003c')});</script>`;
  return page('kivo° on a phone', PHONE_STYLES, content);
}
