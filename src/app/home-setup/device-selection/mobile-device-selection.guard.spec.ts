/*
 * Checks when the guard opens the device page and when it adds the phone by itself instead. Each
 * row changes at most one thing about a usual home, and stubs feed those values to the guard. Fake
 * time lets the guard's waits run out without a real delay.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, Observable, firstValueFrom, of, throwError } from 'rxjs';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { MobileDeviceService } from '../../core/mobile-devices/mobile-device.service';
import { TariffFeaturesFacade } from '../../core/tariffs/tariff-features.facade';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { MobileDeviceSelectionGuard } from './mobile-device-selection.guard';

const created: Observable<unknown> = of({});
/**
 * The one combination in which the guard answers false: presence cannot be set up now but can be
 * later, no phone is known, and adding one works. Rows spread this first, so that their own values
 * win.
 */
const usual = { isEligible$: of(false) as Observable<boolean>, canSetUpLater: true, phones: [] as object[], created };

it.each([
  { when: 'the home has nothing to choose', ...usual, isAllowed: false },
  { when: 'the home has a phone', ...usual, phones: [{}], isAllowed: true },
  { when: 'presence can be set up now', ...usual, isEligible$: of(true), isAllowed: true },
  { when: 'the host cannot offer it later', ...usual, canSetUpLater: false, isAllowed: true },
  { when: 'the phone could not be added', ...usual, created: throwError(() => new Error('500')), isAllowed: true },
  { when: 'the home never comes', ...usual, isEligible$: NEVER, isAllowed: true },
])('shows the page: $isAllowed, when $when', async ({ isEligible$, canSetUpLater, phones, created, isAllowed }) => {
  vi.useFakeTimers();
  const skipGeofencingSetup = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      {
        provide: FeatureEligibilityService,
        useValue: { loadAvailableFeatures: vi.fn(), isEligibleForGeofencingOnboarding$: isEligible$ },
      },
      // The tariff backend is silent in every case.
      { provide: TariffFeaturesFacade, useValue: { updateFeatures: vi.fn(), featuresLoaded$: NEVER } },
      {
        provide: CompatibilityService,
        useValue: { supportsLaterGeofencingSetupInHomescreen: () => canSetUpLater },
      },
      {
        provide: MobileDeviceService,
        useValue: { mobileDevices$: of(phones), createDeviceInBackground: () => created, skipGeofencingSetup },
      },
    ],
  });
  // The guard calls inject, so it needs an injection context. It reads neither of its arguments.
  const answer = TestBed.runInInjectionContext(() => MobileDeviceSelectionGuard()({} as never, {} as never));
  // Subscribes right away, which starts the guard's waits before the clock is moved.
  const allowed = firstValueFrom(answer as Observable<boolean>);
  // Longer than both waits in a row: 3000 ms for the tariff, then 10,000 ms for the home, so a
  // home that never comes is given up after 13,000 ms.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await allowed).toBe(isAllowed);
  // Setup is skipped exactly when the page is, so a phone that could not be added must not trigger
  // it.
  expect(skipGeofencingSetup).toHaveBeenCalledTimes(isAllowed ? 0 : 1);
});
