import { Component, computed, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { catchError, combineLatest, filter, finalize, map, of, switchMap, timer } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { hasSorvo } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { Room } from '../../core/rooms/room';
import { RoomChanges } from '../../core/rooms/room-changes.service';
import { RoomFacade } from '../../core/rooms/room.facade';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { DraggableScrollDirective } from '../../ui-kit/behaviours/draggable-scroll.directive';
import { AnimateDirective } from '../../ui-kit/floating/animate.directive';
import { dayDate } from '../../ui-kit/temperature/day-date';
import { tookOver } from '../room-control/took-over';
import { BoostableZonesFacadeService } from './boostable-zones-facade.service';
import { HomeActionToolbarStore } from './home-action-toolbar.store';
import { PlaceholderQuickActionComponent } from './placeholder-quick-action.component';
import { QuickAction, QuickActionComponent } from './quick-action.component';
import { QuickActionsService } from './quick-actions.service';

const LONGEST_WAIT = 10_000;
const CATEGORY = 'quickAction';

/** The row of buttons under the home's name. Each is there while it can do something. */
@Component({
  selector: 'app-home-action-toolbar',
  imports: [AnimateDirective, DraggableScrollDirective, PlaceholderQuickActionComponent, QuickActionComponent],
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

  protected readonly isWebView = inject(IS_WEBVIEW);
  private readonly isQuickActionExecuting = toSignal(
    combineLatest([this.roomFacade.isQuickActionExecuting$, this.zones.isBoosting$]).pipe(
      map((flags) => flags.some(Boolean)),
    ),
    { initialValue: false },
  );
  private readonly presenceLockChangeIsLoading = toSignal(this.homeFacade.presenceLockChangeIsLoading$, {
    initialValue: false,
  });
  private readonly isHolidayModeUpdating = signal(false);
  /** The quick action for all rooms that the user pressed last. */
  private readonly acting = signal<'off' | 'schedule' | 'boost' | undefined>(undefined);

  private readonly presence = toSignal(this.homeFacade.homeState$.pipe(map(({ presence }) => presence)));
  private readonly supportsBoostableZones = toSignal(this.zones.supportsBoostableZones$, { initialValue: false });
  private readonly rooms = toSignal(this.roomFacade.rooms$, { initialValue: [] });

  private readonly loadedHome = signal(false);
  private readonly loadedOwd = signal(false);
  private readonly loadedRoomStates = signal(false);
  private readonly loadedBoostableZones = signal(false);
  private readonly sources = [this.loadedHome, this.loadedOwd, this.loadedRoomStates, this.loadedBoostableZones];
  private readonly isLoading = computed(() => !this.sources.every((isLoaded) => isLoaded()));
  /** Without rooms there is mostly nothing to offer, so nothing keeps a place for it. */
  protected readonly hasPlaceholders = computed(() => this.isLoading() && !!this.home()?.zonesCount);
  protected readonly isAnimationDisabled = signal(true);

  private readonly displayGeofencingAuto = signal(false);
  private readonly displayGeofencingHomeAway = signal(false);
  private readonly roomsWithDetectedOpenWindows = signal<readonly Room[]>([]);

  private readonly quickActionRooms = signal<readonly Room[]>([]);

  /** What the row offers, in its order. */
  protected readonly actions = computed((): QuickAction[] => {
    if (this.isLoading()) return [];
    const holidayMode = this.rooms().find((room) => room.holidayMode)?.holidayMode;
    const expiry = holidayMode?.projectedExpiry;
    const isChangingPresence = this.presenceLockChangeIsLoading();
    const rooms = this.quickActionRooms();
    const isExecuting = this.isQuickActionExecuting();
    const ofAllRooms = (id: string) => ({
      id,
      caption: $localize`In every room`,
      isActing: isExecuting && this.acting() === id,
      isWaiting: isExecuting,
    });
    const all: QuickAction[] = [
      {
        id: 'holiday',
        symbol: 'holiday-mode',
        name: $localize`End Holiday Mode`,
        caption: expiry ? $localize`Until ${dayDate(expiry, 'LL')}:date:` : undefined,
        isOffered: !!holidayMode,
        isActing: this.isHolidayModeUpdating(),
        press: () => this.turnOffHolidayMode(),
      },
      {
        id: 'away',
        symbol: 'away-mode',
        name: $localize`Switch to away`,
        caption: $localize`Turn the heating down`,
        isOffered: this.displayGeofencingHomeAway() && this.presence() === 'HOME',
        isActing: isChangingPresence,
        press: () => this.homeFacade.lockHomePresence('AWAY'),
      },
      {
        id: 'home',
        symbol: 'home-mode',
        name: $localize`Switch to home`,
        caption: $localize`Follow the schedule`,
        isOffered: this.displayGeofencingHomeAway() && this.presence() === 'AWAY',
        isActing: isChangingPresence,
        press: () => this.homeFacade.lockHomePresence('HOME'),
      },
      {
        id: 'automatic',
        symbol: 'automatic',
        name: $localize`Automatic presence`,
        caption: $localize`Follow who is at home`,
        isOffered: this.displayGeofencingAuto(),
        isActing: isChangingPresence,
        press: () => this.homeFacade.unlockHomePresence(),
      },
      ...this.roomsWithDetectedOpenWindows().map((room): QuickAction => ({
        id: room.id,
        symbol: 'open-window',
        name: room.type === 'HEATING' ? $localize`Pause heating` : $localize`Pause air conditioning`,
        caption: room.name,
        isOffered: true,
        isActing: this.isPausing(room),
        isWaiting: isExecuting,
        press: () => this.activateOpenWindow(room),
      })),
      {
        ...ofAllRooms('off'),
        symbol: 'power-off',
        name: $localize`All off`,
        isOffered: this.quickActions.filterForTurnOffRooms(rooms).length > 0,
        press: () => this.switchAllRoomsToOff(),
      },
      {
        ...ofAllRooms('schedule'),
        symbol: 'schedule-button-flat',
        name: $localize`Resume Schedule`,
        isOffered: this.quickActions.filterForResumeScheduleRooms(rooms).length > 0,
        press: () => this.switchAllRoomsToSchedule(),
      },
      {
        ...ofAllRooms('boost'),
        symbol: 'boost',
        name: $localize`Boost heating`,
        caption: this.supportsBoostableZones() ? undefined : $localize`For 30 minutes`,
        isOffered: this.quickActions.filterForBoostHeatingRooms(rooms).length > 0,
        press: () => this.switchAllHeatingRoomsToBoost(),
      },
    ];
    return all.filter(({ id, isOffered }) => isOffered && (!holidayMode || id === 'holiday'));
  });
  protected readonly isNew = tookOver(
    computed(() =>
      this.actions()
        .map(({ id }) => id)
        .join(),
    ),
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
  }

  private turnOffHolidayMode(): void {
    this.quickActions
      .switchOffHolidayMode()
      .pipe(finalize(() => this.isHolidayModeUpdating.set(false)))
      // The error dialog has told the user of a failure.
      .subscribe({ next: (isUpdating) => this.isHolidayModeUpdating.set(isUpdating), error: () => undefined });
  }

  /** The pause for its open window is on its way. */
  private isPausing({ id }: Room): boolean {
    return 'openWindow' in (this.changes.of(id).sent() ?? {});
  }

  private activateOpenWindow({ id }: Room): void {
    if (window.isDemoMode) {
      void this.stackRouter.pushRouteIfActive([this.paths.demoOpenWindowDetectionPath()]);
      return;
    }
    this.changes.setOpenWindow(id, true);
    this.trackOpenWindow('clicked', id);
  }

  private switchAllRoomsToOff(): void {
    this.acting.set('off');
    this.analytics.trackEvent('click_turnOff', CATEGORY);
    // Every room, also one that seems to be off: its stored state may be out of date.
    this.quickActions.switchAllRoomsToOff(this.quickActionRooms());
  }

  private switchAllRoomsToSchedule(): void {
    this.acting.set('schedule');
    this.analytics.trackEvent('click_resumeSchedule', CATEGORY);
    this.quickActions.switchAllRoomsToSchedule(this.quickActionRooms());
  }

  private switchAllHeatingRoomsToBoost(): void {
    this.acting.set('boost');
    this.analytics.trackEvent('click_boostHeating', CATEGORY);
    if (this.supportsBoostableZones()) void this.stackRouter.pushRouteIfActive([this.paths.homeBoostZonesPath()]);
    else
      this.quickActions.switchAllHeatingToBoost(this.quickActions.filterForBoostHeatingRooms(this.quickActionRooms()));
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
