import { Component, ElementRef, computed, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { catchError, combineLatest, filter, finalize, map, of, switchMap, timer } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { HomePresence, hasSorvo } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { Room } from '../../core/rooms/room';
import { RoomChanges } from '../../core/rooms/room-changes.service';
import { RoomFacade } from '../../core/rooms/room.facade';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { DraggableScrollDirective } from '../../ui-kit/behaviours/draggable-scroll.directive';
import { AnimateDirective } from '../../ui-kit/floating/animate.directive';
import { KivoIconBoostComponent } from '../../ui-kit/icons/inline/kivo-icon-boost.component';
import { KivoIconHolidayModeComponent } from '../../ui-kit/icons/inline/kivo-icon-holiday-mode.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { dayDate } from '../../ui-kit/temperature/day-date';
import { BoostableZonesFacadeService } from './boostable-zones-facade.service';
import { HomeActionToolbarStore } from './home-action-toolbar.store';
import { PlaceholderQuickActionComponent } from './placeholder-quick-action.component';
import { QuickActionComponent } from './quick-action.component';
import { QuickActionsService } from './quick-actions.service';

const LONGEST_WAIT = 10_000;
const CATEGORY = 'quickAction';
/** The row moves for half a second after a change, or a little longer, and then has to be seen. */
const SETTLING_MS = 1200;

/** The row of buttons under the home's name. Each is there while it can do something. */
@Component({
  selector: 'app-home-action-toolbar',
  imports: [
    AnimateDirective,
    DraggableScrollDirective,
    KivoIconBoostComponent,
    KivoIconHolidayModeComponent,
    PlaceholderQuickActionComponent,
    QuickActionComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './home-action-toolbar.component.html',
  styleUrl: './home-action-toolbar.component.css',
})
export class HomeActionToolbarComponent {
  private readonly store = inject(HomeActionToolbarStore);
  private readonly homeFacade = inject(HomeFacade);
  private readonly roomFacade = inject(RoomFacade);
  private readonly changes = inject(RoomChanges);
  private readonly quickActions = inject(QuickActionsService);
  private readonly zones = inject(BoostableZonesFacadeService);
  private readonly analytics = inject(AnalyticsService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly home$ = this.homeFacade.home$.pipe(filter((home) => !!home));
  private readonly home = toSignal(this.home$);

  protected readonly pauseHeating = $localize`Pause heating`;
  protected readonly pauseAirConditioning = $localize`Pause air conditioning`;
  protected readonly boostTime = $localize`For 30 minutes`;

  protected readonly isWebView = inject(IS_WEBVIEW);
  protected readonly isQuickActionExecuting = toSignal(
    combineLatest([this.roomFacade.isQuickActionExecuting$, this.zones.isBoosting$]).pipe(
      map((flags) => flags.some(Boolean)),
    ),
    { initialValue: false },
  );
  protected readonly presenceLockChangeIsLoading = toSignal(this.homeFacade.presenceLockChangeIsLoading$, {
    initialValue: false,
  });
  protected readonly isHolidayModeUpdating = signal(false);
  /** The quick action for all rooms that the user pressed last. */
  protected readonly acting = signal<'off' | 'schedule' | 'boost' | undefined>(undefined);

  protected readonly presence = toSignal(this.homeFacade.homeState$.pipe(map(({ presence }) => presence)));
  protected readonly supportsBoostableZones = toSignal(this.zones.supportsBoostableZones$, { initialValue: false });
  private readonly rooms = toSignal(this.roomFacade.rooms$, { initialValue: [] });

  private readonly loadedHome = signal(false);
  private readonly loadedOwd = signal(false);
  private readonly loadedRoomStates = signal(false);
  private readonly loadedBoostableZones = signal(false);
  private readonly sources = [this.loadedHome, this.loadedOwd, this.loadedRoomStates, this.loadedBoostableZones];
  protected readonly isLoading = computed(() => !this.sources.every((isLoaded) => isLoaded()));
  /** Without rooms there is mostly nothing to offer, so nothing keeps a place for it. */
  protected readonly hasPlaceholders = computed(() => this.isLoading() && !!this.home()?.zonesCount);
  protected readonly isAnimationDisabled = signal(true);

  protected readonly displayGeofencingAuto = signal(false);
  protected readonly displayGeofencingHomeAway = signal(false);
  protected readonly roomsWithDetectedOpenWindows = signal<readonly Room[]>([]);

  private readonly quickActionRooms = signal<readonly Room[]>([]);
  private readonly quickActionBoostHeatingRooms = computed(() =>
    this.quickActions.filterForBoostHeatingRooms(this.quickActionRooms()),
  );
  protected readonly displayQuickActionOff = computed(
    () => this.quickActions.filterForTurnOffRooms(this.quickActionRooms()).length > 0,
  );
  protected readonly displayQuickActionSchedule = computed(
    () => this.quickActions.filterForResumeScheduleRooms(this.quickActionRooms()).length > 0,
  );
  protected readonly displayQuickActionBoostHeating = computed(() => this.quickActionBoostHeatingRooms().length > 0);

  private readonly holidayMode = computed(() => this.rooms().find((room) => room.holidayMode)?.holidayMode);
  protected readonly displayHolidayModeOff = computed(() => !!this.holidayMode());
  protected readonly holidayModeCaption = computed(() => {
    const expiry = this.holidayMode()?.projectedExpiry;
    return expiry ? $localize`Until ${dayDate(expiry, 'LL')}:date:` : undefined;
  });

  /** What the row offers, in its order; empty when there is nothing. */
  protected readonly offers = computed(() =>
    [
      this.displayHolidayModeOff() && 'holiday',
      this.displayGeofencingAuto() && 'automatic',
      this.displayGeofencingHomeAway() && this.presence(),
      ...this.roomsWithDetectedOpenWindows().map(({ id }) => id),
      this.displayQuickActionOff() && 'off',
      this.displayQuickActionSchedule() && 'schedule',
      this.displayQuickActionBoostHeating() && 'boost',
    ]
      .filter(Boolean)
      .join(),
  );

  constructor() {
    this.loadBoostableZones();
    this.followPresence(inject(FeatureEligibilityService));
    this.followOpenWindows();
    this.followRooms();
    // An answer that stays away must not keep the rest of the toolbar from the user.
    timer(LONGEST_WAIT)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.sources.forEach((isLoaded) => isLoaded.set(true)));

    effect(() => {
      if (!this.isLoading()) this.store.setDataPending(false);
    });
    effect((onCleanup) => {
      if (this.hasPlaceholders()) return;
      const timeout = setTimeout(() => this.isAnimationDisabled.set(false));
      onCleanup(() => clearTimeout(timeout));
    });
    this.refuseWhatSlidUnderTheFinger(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
  }

  protected turnOffHolidayMode(): void {
    this.quickActions
      .switchOffHolidayMode()
      .pipe(finalize(() => this.isHolidayModeUpdating.set(false)))
      // The error dialog has told the user of a failure.
      .subscribe({ next: (isUpdating) => this.isHolidayModeUpdating.set(isUpdating), error: () => undefined });
  }

  protected switchHomePresence(presence: HomePresence): void {
    this.homeFacade.lockHomePresence(presence);
  }

  protected unlockHomePresence(): void {
    this.homeFacade.unlockHomePresence();
  }

  /** The pause for its open window is on its way. */
  protected isPausing({ id }: Room): boolean {
    return 'openWindow' in (this.changes.of(id).sent() ?? {});
  }

  protected activateOpenWindow({ id }: Room): void {
    if (window.isDemoMode) {
      void this.stackRouter.pushRouteIfActive([this.paths.demoOpenWindowDetectionPath()]);
      return;
    }
    this.changes.setOpenWindow(id, true);
    this.trackOpenWindow('clicked', id);
  }

  protected switchAllRoomsToOff(): void {
    this.acting.set('off');
    this.analytics.trackEvent('click_turnOff', CATEGORY);
    // Every room, also one that seems to be off: its stored state may be out of date.
    this.quickActions.switchAllRoomsToOff(this.quickActionRooms());
  }

  protected switchAllRoomsToSchedule(): void {
    this.acting.set('schedule');
    this.analytics.trackEvent('click_resumeSchedule', CATEGORY);
    this.quickActions.switchAllRoomsToSchedule(this.quickActionRooms());
  }

  protected switchAllHeatingRoomsToBoost(): void {
    this.acting.set('boost');
    this.analytics.trackEvent('click_boostHeating', CATEGORY);
    if (this.supportsBoostableZones()) void this.stackRouter.pushRouteIfActive([this.paths.homeBoostZonesPath()]);
    else this.quickActions.switchAllHeatingToBoost(this.quickActionBoostHeatingRooms());
  }

  /**
   * Buttons leave and come when an action is done, and whoever taps again must not set off the next one. So while the
   * row changes and shortly after, a press counts only on the button that was under the finger before.
   */
  private refuseWhatSlidUnderTheFinger(row: HTMLElement): void {
    let places: Map<Element, DOMRect> | undefined;
    // This runs before the new buttons are drawn.
    effect((onCleanup) => {
      this.offers();
      if (this.isAnimationDisabled()) return;
      places ??= new Map(
        Array.from(row.querySelectorAll('button'), (button) => [button, button.getBoundingClientRect()]),
      );
      const timeout = setTimeout(() => (places = undefined), SETTLING_MS);
      onCleanup(() => clearTimeout(timeout));
    });
    const onClick = (event: MouseEvent): void => {
      const button = (event.target as Element).closest('button');
      // Clicks of the keyboard and of screen readers have no count.
      if (!event.detail || !button || !places) return;
      const place = places.get(button);
      if (!place || event.clientX < place.left || event.clientX > place.right) event.stopPropagation();
    };
    row.addEventListener('click', onClick, { capture: true });
  }

  private loadBoostableZones(): void {
    this.zones
      .loadBoostableZones(this.store.dataPending())
      .pipe(
        // Without zones, boost concerns every room.
        catchError(() => of([])),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.loadedBoostableZones.set(true));
  }

  private followPresence(eligibility: FeatureEligibilityService): void {
    eligibility.isEligibleForGeofencing$
      .pipe(
        switchMap((isEligible) => (isEligible ? combineLatest([this.home$, this.homeFacade.homeState$]) : of(null))),
        takeUntilDestroyed(),
      )
      .subscribe((known) => {
        if (known) {
          const [home, { showSwitchToAutoGeofencingButton, showHomePresenceSwitchButton }] = known;
          this.displayGeofencingAuto.set(hasSorvo(home) && !!showSwitchToAutoGeofencingButton);
          this.displayGeofencingHomeAway.set(!hasSorvo(home) && !!showHomePresenceSwitchButton);
        }
        this.loadedHome.set(true);
      });
  }

  private followOpenWindows(): void {
    combineLatest([this.home$.pipe(map(hasSorvo)), this.roomFacade.roomsWithOWD$])
      .pipe(takeUntilDestroyed())
      .subscribe(([homeHasSorvo, rooms]) => {
        if (!homeHasSorvo) {
          const listed = this.filterForRoomsOfTypeHeatingOrCooling(rooms);
          this.roomsWithDetectedOpenWindows.set(listed);
          this.trackEventsOpenWindowDetection(listed);
        }
        this.loadedOwd.set(true);
      });
  }

  private followRooms(): void {
    this.roomFacade.onlineRooms$.pipe(takeUntilDestroyed()).subscribe((rooms) => {
      this.quickActionRooms.set(this.filterForRoomsOfTypeHeatingOrCooling(rooms));
      this.loadedRoomStates.set(true);
    });
  }

  private filterForRoomsOfTypeHeatingOrCooling(rooms: readonly Room[]): Room[] {
    return rooms.filter(({ type }) => type === 'HEATING' || type === 'AIR_CONDITIONING');
  }

  private trackEventsOpenWindowDetection(rooms: readonly Room[]): void {
    if (!window.isDemoMode) for (const { id } of rooms) this.trackOpenWindow('shown', id);
  }

  private trackOpenWindow(action: 'shown' | 'clicked', roomId: number): void {
    this.analytics.trackEvent(action, CATEGORY, { event_value: 'openWindowDetected', value: roomId });
  }
}
