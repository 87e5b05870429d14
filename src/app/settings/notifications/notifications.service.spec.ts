/*
 * Runs the notifications service against stubbed backends and checks two things: which of its
 * three records are loaded for which home, and that special offers end up off in both places when
 * either side refuses them. The helper `loaded` creates the service and finishes its load, so the
 * tests start from a settled state.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, of, throwError } from 'rxjs';
import { IterableStore } from '../../background/in-app-messages/iterable.store';
import { WebViewSyncService } from '../../background/web-view-life/web-view-sync.service';
import { CoreFacade } from '../../core/devices/core.facade';
import { ValtryDataApiService } from '../../core/energy/valtry-data-api.service';
import { HomeFacade } from '../../core/home/home.facade';
import { HomeService } from '../../core/home/home.service';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { MobileDeviceApiService } from '../../core/mobile-devices/mobile-device-api.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { LocationService } from '../../presence';
import { NotificationsService } from './notifications.service';

/**
 * By default this is the phone app, with a battery device and the SORVO skill, a situation in
 * which all three records load. Further properties go into the home and override its defaults, so
 * `skills: []` removes the skill.
 */
async function loaded({ isWebView = true, hasBatteries = true, ...details }: Record<string, unknown> = {}) {
  const home$ = of({ skills: ['SORVO'], ...details });
  // Succeeds unless a test changes it. The mocks are returned so that a test can make them fail
  // after loading.
  const put = vi.fn(() => of({}));
  const subscribe = vi.fn(async (_isOn: boolean) => undefined);
  const device = { specialOffersEnabled: false, pushNotifications: {} };
  const stubs: [unknown, object][] = [
    [WebViewService, { isWebView, listenToMobileMessage: () => NEVER }],
    [MetaDataService, { mobileDeviceId$: of(1) }],
    [HomeFacade, { home$, firstHomeOrFailure$: home$, hasHomeLoadFailed$: of(false) }],
    [CoreFacade, { getDeviceStates: () => of([hasBatteries ? { batteryState: 'NORMAL' } : {}]) }],
    [HomeService, { loadEmailNotificationSettings: () => of({}) }],
    [MobileDeviceApiService, { getMobileDevice: () => of(device), updateMobileDevice: put }],
    [ValtryDataApiService, { getReminder: () => of({}) }],
    [IterableStore, { setUserInAppChannelSubscription: subscribe }],
    [WebViewSyncService, { triggerDeviceReload: vi.fn() }],
    [ErrorModalService, { showHttpErrorModal: vi.fn() }],
    [LocationService, {}],
  ];
  TestBed.configureTestingModule({
    providers: [NotificationsService, stubs.map(([provide, useValue]) => ({ provide, useValue }))],
  });
  const service = TestBed.inject(NotificationsService);
  await service.load();
  return { service, put, subscribe };
}

// Each row takes something away. A browser has no device record and no reminder, LINE_LUMO has no
// e-mails, and a heat pump rules out the reminder. Without batteries and skill just the device
// record is left.
it.each([
  [{}, 'device emails reminder'],
  [{ isWebView: false }, 'emails'],
  [{ generation: 'LINE_LUMO' }, 'device reminder'],
  [{ hasBatteries: false, skills: [] }, 'device'],
  [{ isHeatPumpInstalled: true }, 'device emails'],
])('%o loads: %s', async (situation, expected) => {
  const { service } = await loaded(situation);
  // A record that was not loaded is null and drops out of the joined text.
  const records = [
    service.deviceSettings() && 'device',
    service.emailNotificationSettings() && 'emails',
    service.valtryReminderSettings() && 'reminder',
  ];
  expect(records.filter(Boolean).join(' ')).toBe(expected);
});

// The last two columns are the values sent to the messaging service and the number of saves. A
// refusal by the messaging service ends the attempt before any save. A refusal by the backend
// comes after one save and needs a second call with false to undo the subscription.
it.each([
  ['the messaging service', [true], 0],
  ['the backend', [true, false], 1],
])('special offers that %s refuses are off everywhere', async (who, subscriptions, puts) => {
  const { service, put, subscribe } = await loaded();
  if (who === 'the backend') put.mockReturnValue(throwError(() => new Error('500')));
  else subscribe.mockRejectedValue(new Error('500'));
  // Not awaited yet, because the next line checks that the switch shows the change before anybody
  // has answered.
  const saving = service.setSpecialOffersEnabled(true);
  expect(service.deviceSettings()?.specialOffersEnabled).toBe(true);
  await saving;
  // Both the value and the busy state must have settled once the promise resolves.
  expect([service.deviceSettings()?.specialOffersEnabled, service.isUpdating()]).toEqual([false, false]);
  expect([subscribe.mock.calls.flat(), put.mock.calls.length]).toEqual([subscriptions, puts]);
});
