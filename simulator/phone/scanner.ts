import type { ToWeb } from '../../src/app/host/bridge/host-messages.ts';
import { BOX_LINK } from '../box/box-page.ts';
import { BOX, BOXED_DEVICES, labelOf, passcodeOf } from '../box/devices.ts';
import { escapeHtml } from '../http/page.ts';

/** Opens a page of the application, and sends it a message once it listens. */
export type OpenPage = (path: string, message?: [name: string, payload: unknown]) => void;

/** A real phone learns the serial number and the passcode of a Matter device from its label. */
const MATTER_LABELS = Object.fromEntries(
  BOXED_DEVICES.map((device) => [
    labelOf(device),
    { serialNumber: device.serial, passcode: passcodeOf(device) },
  ]).filter(([label]) => String(label).startsWith('MT:')),
);

const shelves = Object.entries(BOX).map(([title, devices]) => {
  const choices = devices.map((device) => `<option value="${labelOf(device)}">${escapeHtml(device.name)}</option>`);
  return `<optgroup label="${title}">${choices.join('')}</optgroup>`;
});

/** The phone app's own scanner. Its camera sees what is chosen from the box. */
export const SCANNER_SCREEN = `
  <section class="screen" id="scanner" hidden data-matter="${escapeHtml(JSON.stringify(MATTER_LABELS))}">
    <h2>Scan a device</h2>
    <p>The phone app shows its camera here.</p>
    <form data-scan>
      <label>Device from the box<select name="qrCode">${shelves.join('')}</select></label>
      <button class="button is-main">Scan label</button>
    </form>
    <button class="button" data-type>Type the code</button>
    <button class="button" data-cancel>Cancel</button>
  </section>`;

export const SCANNER_FORM = `
  <form data-scan>
    <label>Code in front of the camera<input name="qrCode" required></label>
    <button class="button">Scan</button>
    <p style="width: 100%">Labels to add are in the ${BOX_LINK}.</p>
  </form>`;

/** Runs in the browser: its text becomes part of the page, so it holds all that it uses. Gives what shows the scanner. */
export function scannerScreen(open: OpenPage): () => void {
  const screen = document.querySelector<HTMLElement>('#scanner')!;
  const matterLabels: Record<string, Partial<ToWeb['onMatterQrCode']>> = JSON.parse(screen.dataset['matter']!);
  const leaveFor: OpenPage = (...page) => {
    screen.hidden = true;
    open(...page);
  };

  for (const form of document.querySelectorAll<HTMLFormElement>('[data-scan]'))
    form.addEventListener('submit', (event) => {
      event.preventDefault();
      const qrCode = String(new FormData(form).get('qrCode'));
      leaveFor(
        'settings/add-device/native-device-scan',
        Object.hasOwn(matterLabels, qrCode)
          ? ['onMatterQrCode', { ...matterLabels[qrCode], matterOnboardingPayload: qrCode }]
          : ['onQrCode', { qrCode }],
      );
    });
  screen
    .querySelector('[data-type]')!
    .addEventListener('click', () => leaveFor('settings/add-device/manual-registration?from=QR_CODE_SCANNER'));
  screen.querySelector('[data-cancel]')!.addEventListener('click', () => leaveFor('home'));

  return () => {
    screen.hidden = false;
    screen.querySelector('select')!.focus();
  };
}
