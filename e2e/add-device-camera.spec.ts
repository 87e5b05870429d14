import { rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { findBrowser } from '../scripts/browser.ts';
import { writeCameraFilm } from './fake-camera.ts';
import { expect, expectAccessible, test } from './support.ts';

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

test('the camera refuses a foreign code, reads a label with our own decoder, and is switched off', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
  const requested: string[] = [];
  page.on('request', (request) => requested.push(`${request.url()} ${request.postData()}`));

  // The camera reads its film anew each time it is switched on.
  writeCameraFilm(film, ['WIFI:S:Elm;P:open-sesame;;']);
  await page.goto('/en/main/settings/home/rooms-and-devices');
  await page.getByRole('button', { name: 'Add device' }).click();
  await expect(page.getByRole('heading', { name: 'Code not recognised' })).toBeVisible();
  const stream = await page
    .locator('video')
    .evaluateHandle((video: HTMLVideoElement) => video.srcObject as MediaStream);
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect.poll(() => stream.evaluate(({ active }) => active)).toBe(false);

  writeCameraFilm(film, ['https://kivo.example/device/XU7216000002/1602']);
  await page.getByRole('button', { name: 'Add device' }).click();
  await expect(page).toHaveURL(/device-found\?serialNumber=XU7216000002&deviceType=XU72$/);
  await expect(page.getByRole('button', { name: 'Add to home' })).toBeEnabled();
  await expectAccessible(page);

  expect(requested.filter((request) => request.includes('.wasm'))).toEqual([
    expect.stringMatching(/^http:\/\/localhost:\d+\/en\/assets\/scanner\//),
  ]);
  expect(requested.join()).not.toContain('sesame');
});
