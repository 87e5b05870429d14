/*
 * Finds the longest task while the list of rooms and devices opens, with a home filled up to 60
 * devices. Each of three runs has its own visit, adds the devices before the page loads, and
 * clears the earlier tasks just before the tap. The median of the three is reported.
 */
import { makeDevice } from '../simulator/homes/device-types.ts';
import { type Figure, type Stage, median, openHomeAndRest, takeLongestTask, watchLongTasks } from './stage.ts';

/** With the seven of the usual rooms they are 60. The further rooms have the ids from 100 on. */
const moreDevices = () =>
  Array.from({ length: 53 }, (_, index) => makeDevice(Date.now(), `DX72000001${10 + index}`, 100 + (index % 16)));

async function longestTaskOfOpening(stage: Stage): Promise<number> {
  // The hot water counts as a room of the fixture.
  const { page } = await stage.visit({ rooms: 21, slowdown: 4, watch: watchLongTasks });
  // The 53 devices go round 16 rooms, so the rooms 100 to 104 get four each and the rooms 105 to
  // 115 three.
  const devices = Object.fromEntries(moreDevices().map((device) => [device.serialNo, device]));
  await page.request.patch('/simulator/world', { data: { homes: { 7: { devices } } } });
  await openHomeAndRest(page);
  await page.getByText('Settings', { exact: true }).click();
  const row = page.getByText('Rooms and devices');
  await row.waitFor();
  await page.waitForTimeout(1000);

  await takeLongestTask(page);
  await row.click();
  // The index starts at 0, so this waits for the sixtieth icon.
  await page.locator('app-device-status-icon').nth(59).waitFor({ state: 'attached' });
  await page.waitForTimeout(1000);
  const longest = await takeLongestTask(page);
  await page.context().close();
  return longest;
}

export async function roomsAndDevices(stage: Stage): Promise<Figure[]> {
  const tasks: number[] = [];
  // One run after the other, so that they do not compete for the processor.
  for (let run = 0; run < 3; run++) tasks.push(await longestTaskOfOpening(stage));
  return [{ what: 'Longest task of a list of 20 rooms, 60 devices', value: median(tasks), unit: 'ms', mark: 100 }];
}
