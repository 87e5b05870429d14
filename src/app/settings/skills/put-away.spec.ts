/*
 * Checks for two settings that the later of two choices wins when the page is hidden while the
 * earlier one is still being saved.
 */
import { TestBed } from '@angular/core/testing';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { AdaptiveHeatingApiService } from './adaptive-heating/adaptive-heating-api.service';
import { HolidayModeRecord } from './holiday/holiday-mode';
import { HolidayModeApiService } from './holiday/holiday-mode-api.service';

it.each([
  {
    line: 'PATCH /settings/adaptiveHeating',
    save: (isOn: boolean) => TestBed.inject(AdaptiveHeatingApiService).updateAdaptiveHeatingSettings(isOn),
    body: { adaptiveHeatingEnabled: true },
  },
  {
    line: 'PATCH /settings/holidayMode',
    save: (enabled: boolean) =>
      TestBed.inject(HolidayModeApiService).updateHolidayModeSettings({ enabled } as HolidayModeRecord),
    body: { enabled: true },
  },
])('$line: the last choice holds when the phone is put away while the one before is saved', ({ line, save, body }) => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideCoreStoreForTests()] });
  save(false).subscribe();
  const old = requestTo(line);
  save(true).subscribe();
  window.dispatchEvent(new Event('pagehide'));
  vi.advanceTimersByTime(0);
  // The second choice is sent although the first has no answer yet. The old answer comes last
  // here, and the line below it expects the second choice to be sent once more, so that the older
  // write cannot have the last word.
  requestTo(line).flush(null);
  old.flush(null);
  expect(requestTo(line).request.body).toEqual(body);
});
