/*
 * Checks the demo backend from outside: heating power follows the gap between wanted and measured
 * temperature, and a change made during the slow load of the rooms shows up in its result.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { DemoZoneApiService } from './demo-zone-api.service';
import { ZoneSetting } from './zone';

it('heats the demo home by what its rooms lack', async () => {
  const api = TestBed.inject(DemoZoneApiService);
  const power = async (): Promise<number | undefined> =>
    (await firstValueFrom(api.loadZoneState(1))).activityDataPoints?.heatingPower?.percentage;
  const set = (setting: Partial<ZoneSetting>): Promise<unknown> =>
    firstValueFrom(
      api.updateOverlay(1, {
        setting: { type: 'HEATING', power: 'ON', ...setting },
        termination: { typeSkillBasedApp: 'MANUAL' },
      }),
    );

  // This 50 is the written starting value. The formula comes into play with the first change.
  expect(await power()).toBe(50);
  const overlay = await set({ temperature: { value: 25 } });
  // A manual termination was asked for, yet the demo answers with a timer of one hour.
  expect(overlay).toMatchObject({ termination: { typeSkillBasedApp: 'TIMER', remainingTimeInSeconds: 3600 } });
  // The room has 19.8 degrees: 25 lacks 5.2, times 30 is 156, capped at 100. The 19 below gives a
  // negative result and so 0.
  expect(await power()).toBe(100);
  await set({ temperature: { value: 19 } });
  expect(await power()).toBe(0);
  await set({ power: 'OFF', temperature: null });
  expect(await power()).toBe(0);
  await firstValueFrom(api.cancelOverlay(1));
  // Back at the default of 22, 2.2 degrees are missing, which makes 66 up to floating-point error.
  expect(await power()).toBeCloseTo(66);
  expect(await firstValueFrom(api.loadZoneState(1))).toMatchObject({
    overlay: null,
    setting: { temperature: { value: 22 } },
  });
});

it('knows what the visitor has changed while the rooms load', () => {
  // Must precede the subscription, so that the 200 ms wait runs on the fake clock.
  vi.useFakeTimers();
  const api = TestBed.inject(DemoZoneApiService);
  let isOff = false;
  api.loadAllZoneStates().subscribe((states) => (isOff = states.some(({ setting }) => setting.power === 'OFF')));
  const setting: ZoneSetting = { type: 'HEATING', power: 'OFF', temperature: null };
  // Sent after the load has begun and before its wait ends, which is the case under test.
  api.updateOverlay(1, { setting, termination: { typeSkillBasedApp: 'MANUAL' } }).subscribe();
  vi.advanceTimersByTime(200);
  expect(isOff).toBe(true);
});
