/*
 * Runs the notification service against a storage held in one variable and a clock set by hand. A
 * new service at each opening knows just what an earlier one wrote, as after a restart of the app.
 */
import { TestBed } from '@angular/core/testing';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { VlyPanelUnitMismatchNotificationService } from './unit-mismatch-notification.service';

describe('the notice of another unit', () => {
  const DAY = 86_400_000;
  let stored: string | undefined;

  beforeEach(() => {
    stored = undefined;
    const storage = { getItem: async () => stored, setItem: (_: string, text: string) => (stored = text) };
    TestBed.configureTestingModule({ providers: [{ provide: PersistedStorageService, useValue: storage }] });
  });

  async function openPanel(day: number) {
    vi.setSystemTime(Date.UTC(2025, 3, 1) + day * DAY);
    const notice = TestBed.runInInjectionContext(() => new VlyPanelUnitMismatchNotificationService());
    expect(notice.shouldShowMessage(false)).toBe(false);
    // Lets the pending read settle. Before that the state is undefined, so even another unit shows
    // nothing.
    await new Promise((resolve) => setTimeout(resolve));
    expect(notice.shouldShowMessage(true)).toBe(false);
    return notice;
  }

  it('comes back twice, each time 30 days after it was closed', async () => {
    const shownOn: number[] = [];
    // Closing on day 0 stores a counter of 2, on day 30 a counter of 1 and on day 60 a counter of
    // 0, which silences days 90 and 200.
    for (const day of [0, 29, 30, 59, 60, 90, 200]) {
      const notice = await openPanel(day);
      if (!notice.shouldShowMessage(false)) continue;
      shownOn.push(day);
      notice.hideMessageForOneMonth();
      expect(notice.shouldShowMessage(false)).toBe(false);
    }
    expect(shownOn).toEqual([0, 30, 60]);
  });

  it.each(['{', 'null', '{"counter":1}'])('shows when the storage holds %s', async (text) => {
    stored = text;
    expect((await openPanel(0)).shouldShowMessage(false)).toBe(true);
  });
});
