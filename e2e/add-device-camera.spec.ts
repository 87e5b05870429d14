/*
 * Runs the device scanner in a browser whose camera plays a generated film, once per way of
 * reading a code. The first test films real codes and checks refusal, release of the camera and
 * where requests go. The second puts its own detector into the page, so the label can change
 * through sessionStorage while the scanner runs. Both start the simulator and sign in before
 * opening a page, and both write the same film path, which the browser receives at launch.
 */
import { rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { findBrowser } from '../scripts/browser.ts';
import { writeCameraFilm } from './fake-camera.ts';
import { expect, expectAccessible, test } from './support.ts';

/**
 * The process id keeps test workers that run side by side from overwriting each other's film.
 */
const film = join(tmpdir(), `kivo-camera-${process.pid}.y4m`);

test.use({
  permissions: ['camera'],
  launchOptions: {
    executablePath: findBrowser(),
    args: [
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      `--use-file-for-fake-video-capture=${film}`,
    ],
  },
});
test.afterAll(() => rmSync(film, { force: true }));

test('the camera refuses a foreign code, reads the label in its middle with our own decoder, and is switched off', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
  const requested: string[] = [];
  // Listening starts before the first page load, so the checks at the end cover addresses and
  // bodies from both scans.
  page.on('request', (request) => requested.push(`${request.url()} ${request.postData()}`));

  // The camera reads its film anew each time it is switched on.
  writeCameraFilm(film, 'WIFI:S:Elm;P:open-sesame;;');
  await page.goto('/en/main/settings/home/rooms-and-devices');
  await page.getByRole('button', { name: 'Add device' }).click();
  await expect(page.getByRole('heading', { name: 'Code not recognised' })).toBeVisible();
  // The handle holds the stream itself, so its state can still be read once closing the scanner
  // has removed the video element.
  const stream = await page
    .locator('video')
    .evaluateHandle((video: HTMLVideoElement) => video.srcObject as MediaStream);
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect.poll(() => stream.evaluate(({ active }) => active)).toBe(false);

  const label = (serial: string) => `https://kivo.example/device/${serial}/1602`;
  writeCameraFilm(film, label('XU7216000002'), label('XU7216000003'));
  await page.getByRole('button', { name: 'Add device' }).click();
  await expect(page).toHaveURL(/device-found\?serialNumber=XU7216000002&deviceType=XU72$/);
  await expect(page.getByRole('button', { name: 'Add to home' })).toBeEnabled();
  await expectAccessible(page);

  // The camera is opened twice, yet exactly one .wasm request may appear, and it must go to the
  // local server.
  expect(requested.filter((request) => request.includes('.wasm'))).toEqual([
    expect.stringMatching(/^http:\/\/localhost:\d+\/en\/assets\/scanner\//),
  ]);
  expect(requested.join()).not.toContain('sesame');
});

test("the browser's own detector reads the label of a bridge, and rests behind a dialog", async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'empty-home' });
  await simulator.signIn();
  // The film only gives the camera a picture; the codes come from the detector below.
  writeCameraFilm(film, 'not for the library');
  await page.addInitScript(() => {
    const boundingBox = new DOMRect(200, 120, 80, 80);
    Reflect.set(
      window,
      'BarcodeDetector',
      class {
        static getSupportedFormats = async () => ['qr_code', 'ean_13', 'code_128'];
        /**
         * The product barcode comes first, so the page has to pass over it to reach the label. The
         * label is looked up on each call and can therefore change without a reload.
         */
        detect = async () => [
          { rawValue: '4006381333931', format: 'ean_13', boundingBox },
          { rawValue: sessionStorage['label'] ?? 'XU7216000002-1602', format: 'code_128', boundingBox },
        ];
      },
    );
  });
  // The label changes while the dialog is still open, and time passes before it closes. Were
  // scanning to go on behind the dialog, the new label would already have been handled.
  const refuseThenShow = async (refusal: string, closes: string, label: string) => {
    await expect(page.getByText(refusal)).toBeVisible();
    await page.evaluate((text) => sessionStorage.setItem('label', text), label);
    await simulator.pass(4000);
    await page.getByRole('button', { name: closes }).last().click();
  };
  const unsupported = { data: { deviceRegistrationInfo: { __typename: 'UnsupportedDeviceError' } } };
  // One GraphQL request gets this refusal: NV7000000001 is unsupported, while the later lookup of
  // NV7116000001 reaches the simulator.
  await page.route(
    (url) => url.pathname.endsWith('/graphql'),
    (route) => route.fulfill({ json: unsupported }),
    { times: 1 },
  );

  const device = 'serialNumber=XU7216000002&deviceType=XU72';
  await page.goto(`/en/main/settings/home/rooms-and-devices/add-device/scan-internet-bridge?${device}`);
  await refuseThenShow('Not the code of a Nexlo', 'OK', 'NV7000000001-1234');
  await refuseThenShow('This model cannot be added', 'Close', 'NV7116000001-1601');
  await expect(page).toHaveURL(new RegExp(`internet-bridge-found\\?${device}&nvSerialNumber=NV7116000001$`));

  // The label is still in front of the camera.
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.locator('app-code-camera app-loading-spinner')).toHaveCount(0);
  await simulator.pass(1000);
  // This button must still be there after the wait, so the label in view has not carried the page
  // forward again.
  await page.getByRole('button', { name: 'Enter code manually' }).click();
  await expect(page.getByLabel('Serial number')).toBeVisible();
});
