/*
 * Loads the home, its state and the list of phones, and derives from them what the panel shows.
 * The facade's streams become signals, the phones are fetched here, and the computed values build
 * on both. load() runs on creation and can run again after a failure, while followPhones()
 * replaces the list when an unlocked presence changes. A failed list of phones does not count as a
 * failure of the panel, because the presence can be shown without it.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, distinctUntilChanged, filter, map, skip, switchMap } from 'rxjs';
import { isChristmasPeriod } from '../../base/time/day-time-helpers';
import { PresenceChoice } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { MobileDevice } from '../../core/mobile-devices/mobile-device';
import { MobileDeviceApiService } from '../../core/mobile-devices/mobile-device-api.service';
import { assistDisplayName, homeHasSorvoSignal } from '../../core/skills/home-skills';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { LoadingSpinnerComponent } from '../../ui-kit/buttons/loading-spinner.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelStateService } from '../../ui-kit/panel/panel-state.service';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { PRESENCE_LABELS } from '../presence-labels';
import { GeofencingPresenceSwitchComponent } from './geofencing-presence-switch.component';
import { UserRadarComponent } from './user-radar.component';

/** Whether somebody is at home, who decided that, and where the phones are. */
@Component({
  selector: 'app-geofencing-details',
  imports: [
    ButtonComponent,
    GeofencingPresenceSwitchComponent,
    LoadingSpinnerComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    SvgSymbolDirective,
    UserRadarComponent,
  ],
  templateUrl: './geofencing-details.component.html',
  styleUrl: './geofencing-details.component.css',
})
export class GeofencingDetailsComponent {
  private readonly homeFacade = inject(HomeFacade);
  private readonly api = inject(MobileDeviceApiService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly panelState = inject(PanelStateService);

  protected readonly title = $localize`Geofencing`;
  protected readonly assistName = assistDisplayName();
  protected readonly home = toSignal(this.homeFacade.home$);
  protected readonly homeState = toSignal(this.homeFacade.homeState$);
  protected readonly isChanging = toSignal(this.homeFacade.presenceLockChangeIsLoading$);
  protected readonly mobileDevices = signal<MobileDevice[] | undefined>(undefined);
  protected readonly hasDeviceListFailed = signal(false);
  private readonly hasHomeStateFailed = signal(false);
  private readonly hasHomeFailed = toSignal(this.homeFacade.hasHomeLoadFailed$);

  /**
   * A failed request for the state counts only while there is no state at all. Once one has
   * arrived, a later failure leaves it on show.
   */
  protected readonly hasFailed = computed(
    () => this.hasHomeFailed() || (!this.homeState() && this.hasHomeStateFailed()),
  );
  /**
   * Waits for the phones only until they arrive or fail. It can be true together with hasFailed,
   * as when the home itself did not load.
   */
  protected readonly isLoading = computed(
    () => !this.home() || !this.homeState() || (!this.mobileDevices() && !this.hasDeviceListFailed()),
  );
  protected readonly isHolidayModeActive = computed(() => this.homeState()?.presence === 'HOLIDAY');
  protected readonly sorvoEnabled = homeHasSorvoSignal();
  protected readonly christmasModeEnabled = computed(() => !!this.home()?.christmasModeEnabled);
  protected readonly isChristmasModeActive = computed(() => this.christmasModeEnabled() && isChristmasPeriod());
  /**
   * Folds HOLIDAY and a state that is not yet loaded into AWAY, so the result is never empty.
   * isHolidayModeActive tells the holiday apart.
   */
  protected readonly presence = computed(() => {
    const presence = this.homeState()?.presence;
    return !presence || presence === 'HOLIDAY' ? 'AWAY' : presence;
  });
  /** Missing for a presence that this release does not know. */
  protected readonly homePresenceLabel = computed((): string | undefined => PRESENCE_LABELS[this.presence()]);
  protected readonly homePresenceLocked = computed(() => !!this.homeState()?.presenceLocked);

  private readonly tracked = computed(() => this.mobileDevices()?.filter((md) => md.settings.geoTrackingEnabled) ?? []);
  private readonly homeHasDeviceWithGeoTrackingEnabled = computed(() => this.tracked().length > 0);
  /**
   * Needs a phone that takes part and has a current location. One stale phone beside one that is
   * switched off gives false.
   */
  protected readonly homeHasGeolocationInformation = computed(() =>
    this.tracked().some(({ location }) => location && !location.stale),
  );
  /**
   * With sorvoEnabled and no lock, HOME turns into AUTO if some phone takes part, even one with a
   * stale location. It stays HOME if the list has loaded and no phone takes part. A lock gives the
   * plain presence in either case.
   */
  protected readonly homePresenceInternal = computed((): PresenceChoice => {
    // Phones that could not be loaded may well be what decides.
    const mayFollowPhones = !this.mobileDevices() || this.homeHasDeviceWithGeoTrackingEnabled();
    const isAutomatic = this.sorvoEnabled() && !this.homePresenceLocked() && mayFollowPhones;
    return isAutomatic ? 'AUTO' : this.presence();
  });

  constructor() {
    panelTitle(() => this.title);
    // Subscribed before load(), so that a failure of its very first request is not missed.
    this.homeFacade.homeStateRequestFailures$
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.hasHomeStateFailed.set(true));
    this.load();
    this.followPhones();
  }

  protected load(): void {
    // Cleared before the requests start, or a failure reported at once would be wiped out again.
    this.hasHomeStateFailed.set(false);
    this.hasDeviceListFailed.set(false);
    if (this.hasHomeFailed()) this.homeFacade.refreshHome();
    this.homeFacade.loadHomeState();
    this.api
      .loadMobileDevices(true)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (devices) => this.mobileDevices.set(devices),
        error: () => this.hasDeviceListFailed.set(true),
      });
  }

  /** When the presence changes by itself, a phone has come or gone. The radar must not show it where it was. */
  private followPhones(): void {
    // Locked states are dropped before the comparison, and the first unlocked one is skipped
    // because load() has already asked for the phones. HOME, HOME, AWAY thus reloads once, at
    // AWAY. A newer change cancels the request before it, and a failed request keeps the old list.
    this.homeFacade.homeState$
      .pipe(
        filter((state) => !!state && !state.presenceLocked),
        map((state) => state?.presence),
        distinctUntilChanged(),
        skip(1),
        switchMap(() => this.api.loadMobileDevices().pipe(catchError(() => EMPTY))),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((devices) => this.mobileDevices.set(devices));
  }
}
