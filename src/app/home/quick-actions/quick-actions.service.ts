import { LiveAnnouncer } from '@angular/cdk/a11y';
import { Injectable, inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Observable, Subject, catchError, concat, defer, ignoreElements, of, switchMap, withLatestFrom } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { firstWithin } from '../../base/streams';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
import { HeatDemandService } from '../../core/rooms/heat-demand.service';
import { QuickActionOverlay, Room } from '../../core/rooms/room';
import { QuickActions, RoomActions } from '../../core/rooms/room.actions';
import { RoomChanges } from '../../core/rooms/room-changes.service';
import { RoomFacade } from '../../core/rooms/room.facade';
import { injectDispatchForResult } from '../../core/store/dispatch-for-result';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { QUICK_ACTION_RESULTS } from './quick-action-results';
import { WendoQuickActionsService } from './wendo-quick-actions.service';

const BOOST_SECONDS = 1800;
/** A reload that fails says nothing. */
const LONGEST_RELOAD = 15_000;

/** Acts on many rooms at once. */
@Injectable({ providedIn: 'root' })
export class QuickActionsService {
  private readonly CLASS_NAME = 'QuickActionsService';
  private readonly rooms = inject(RoomFacade);
  private readonly changes = inject(RoomChanges);
  private readonly heatDemand = inject(HeatDemandService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly wendo = inject(WendoQuickActionsService);
  private readonly hotWater = inject(DhwStateService);
  private readonly dispatchForResult = injectDispatchForResult();
  /** What will have happened once the last action has succeeded. */
  private readonly result = new Subject<string>();

  constructor() {
    const announcer = inject(LiveAnnouncer);
    // The tiles show the result of an action, but screen readers have to be told.
    inject(Actions)
      .pipe(ofType(QuickActions.succeeded), withLatestFrom(this.result))
      .subscribe(([, result]) => void announcer.announce(result, 5000));
  }

  /** Where "All off" can do something: in all rooms but those that are off until the user ends it. */
  filterForTurnOffRooms(rooms: readonly Room[]): Room[] {
    return rooms.filter(
      ({ overlay }) => overlay?.setting.power !== 'OFF' || overlay.termination.typeSkillBasedApp !== 'MANUAL',
    );
  }

  filterForResumeScheduleRooms(rooms: readonly Room[]): Room[] {
    return rooms.filter(({ overlay }) => !!overlay);
  }

  filterForBoostHeatingRooms(rooms: readonly Room[]): Room[] {
    return rooms.filter(({ type }) => type === 'HEATING');
  }

  switchAllRoomsToOff(rooms: readonly Room[]): void {
    this.act(rooms, QUICK_ACTION_RESULTS.off, 'QuickAction: Switching all rooms to off', () =>
      this.changeOverlays(rooms, ({ type }) => ({
        setting: { power: 'OFF', type },
        termination: { typeSkillBasedApp: 'MANUAL' },
      })),
    );
  }

  switchAllRoomsToSchedule(rooms: readonly Room[]): void {
    this.act(rooms, QUICK_ACTION_RESULTS.schedule, 'QuickAction: Switching all rooms to schedule', () => {
      for (const { id } of rooms) this.changes.of(id).sentElsewhere({});
      this.rooms.quickActionDeleteOverlays(rooms.map(({ id }) => ({ id, overlay: null })));
      this.heatDemand.changed$.next();
    });
  }

  switchAllHeatingToBoost(rooms: readonly Room[]): void {
    this.act(rooms, QUICK_ACTION_RESULTS.boost, 'QuickAction: Switching all heating rooms to boost', () => {
      this.changeOverlays(rooms, ({ temperatureScale }) => ({
        setting: {
          isBoost: true,
          temperature: temperatureScale && { value: temperatureScale.max },
          power: 'ON',
          type: 'HEATING',
        },
        termination: { typeSkillBasedApp: 'TIMER', durationInSeconds: BOOST_SECONDS },
      }));
      this.heatDemand.changed$.next();
    });
  }

  /** True while holiday mode is being ended, false once rooms and hot water are up to date again. */
  switchOffHolidayMode(): Observable<boolean> {
    const rooms$ = defer(() => this.dispatchForResult(RoomActions.loadAllData(), [RoomActions.allDataLoaded]));
    const hotWater$ = defer(() => (this.hotWater.hasLoaded() ? this.hotWater.loadDhwState() : of(undefined)));
    const reload$ = rooms$.pipe(switchMap(() => hotWater$.pipe(catchError(() => of(undefined)))));
    return concat(
      of(true),
      this.wendo.switchOffHolidayMode().pipe(
        switchMap(() => firstWithin(reload$, LONGEST_RELOAD, undefined)),
        ignoreElements(),
      ),
      of(false),
    );
  }

  private act(rooms: readonly Room[], result: string, description: string, action: () => void): void {
    if (window.isDemoMode) return void this.stackRouter.pushRouteIfActive([this.paths.demoQuickActionsPath()]);
    if (!rooms.length) return;
    AppLogger.log(this.CLASS_NAME, description)();
    this.result.next(result);
    action();
  }

  private changeOverlays(rooms: readonly Room[], overlayOf: (room: Room) => QuickActionOverlay): void {
    const overlays = rooms.map((room) => ({ id: room.id, overlay: overlayOf(room) }));
    for (const { id, overlay } of overlays) this.changes.of(id).sentElsewhere({ overlay });
    this.rooms.quickActionChangeOverlays(overlays);
  }
}
