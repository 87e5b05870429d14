/*
 * Decides what happens before the pages of a room open. A Lumo home passes at once; for a classic
 * one the room is looked up in the overview, its settings are requested together, and the answers
 * go into the room and zone stores. The outcome steers the navigation: `true` opens the page, a
 * RedirectCommand leads elsewhere, and completing without a value cancels the navigation. An
 * unknown room and a failed load each have a path of their own.
 */
import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, RedirectCommand, Resolve, Router } from '@angular/router';
import { EMPTY, Observable, catchError, combineLatest, forkJoin, from, map, of, switchMap, take } from 'rxjs';
import { RoomAndDeviceSetting, RoomsAndDevicesOverview } from '../../../core/devices/rooms-and-devices';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { HomeService } from '../../../core/home/home.service';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { hasStatus } from '../../../core/http/has-status';
import { RoomSettingsService } from '../../../core/rooms/room-settings.service';
import { ZoneSettings } from '../../../core/zones/zone';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { ZoneStateFacade } from '../../../core/zones/zone-state.facade';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { OverviewLoader } from '../overview-loader';

/**
 * Rooms are searched before hot water zones, and the first match wins. The result is undefined
 * without an overview, and also for an id of NaN, which equals nothing.
 */
export const findRoom = (overview: RoomsAndDevicesOverview | undefined, id: number): RoomAndDeviceSetting | undefined =>
  overview && [...overview.roomsAndDevices, ...overview.hotWaterZones].find(({ roomId }) => roomId === id);

/** Puts the settings of a classic room into the store before its pages open. Lumo rooms bring theirs along. */
@Injectable({ providedIn: 'root' })
export class RoomSettingsResolver implements Resolve<true> {
  private readonly router = inject(Router);
  private readonly stackRouter = inject(StackRouter);
  private readonly goTo = inject(GoToNavigator);
  private readonly paths = inject(NavigationHelper);
  private readonly errorModal = inject(ErrorModalService);
  private readonly roomSettings = inject(RoomSettingsService);
  private readonly home = inject(HomeService);
  private readonly loader = inject(OverviewLoader);
  private readonly roomsAndDevices = inject(RoomsAndDevicesFacade);
  private readonly zoneFacade = inject(ZoneFacade);
  private readonly zoneStates = inject(ZoneStateFacade);
  /**
   * combineLatest holds back until both sources have emitted, so `resolve` never decides with the
   * product line or the overview state still outstanding.
   */
  private readonly known$ = combineLatest([this.roomsAndDevices.overview$, inject(IS_LINE_LUMO)]);

  resolve({ params }: ActivatedRouteSnapshot): Observable<true | RedirectCommand> {
    return this.known$.pipe(
      take(1),
      switchMap(([overview, isLumo]) => {
        // This comes before the lookup, so a Lumo room passes even when the overview does not list
        // it.
        if (isLumo) return of(true as const);
        // Route parameters are strings while `findRoom` compares with ===, so "12" has to become
        // 12 first.
        const room = findRoom(overview, Number(params['zoneId']));
        // The catchError belongs to the load alone. Errors of the streams in `known$` do not reach
        // `afterFailure`.
        if (room) return this.load(room).pipe(catchError((error: unknown) => this.afterFailure(error)));
        // The move to the list is a navigation of its own and is not awaited. EMPTY then cancels
        // the one that asked for the room.
        void this.reloadOnList();
        return EMPTY;
      }),
    );
  }

  private load(room: RoomAndDeviceSetting): Observable<true> {
    const { roomId } = room;
    // forkJoin emits once, after all three have completed, so the stores are written only when
    // every answer is there. One failure leaves both untouched.
    return forkJoin([
      this.roomSettings.loadDefaultOverlay(roomId),
      this.loadMeasurements(room),
      this.home.loadZoneControl(roomId).pipe(this.errorModal.httpErrorModal()),
    ]).pipe(
      map(([{ terminationCondition }, measurements, zoneControl]) => {
        this.roomsAndDevices.storeRoomData(roomId, { deviceManualControlTermination: terminationCondition });
        this.zoneFacade.storeZoneSettings(roomId, { measurements, zoneControl });
        // Not waited for, because that would take as long as a change of the room that is still on its way.
        this.zoneStates.loadZoneState(roomId);
        return true;
      }),
    );
  }

  private loadMeasurements({ roomId, type, devices }: RoomAndDeviceSetting): Observable<ZoneSettings['measurements']> {
    // This has to emit undefined and not just complete: a source that completes without a value
    // would end the forkJoin in `load` empty, and the room would not open.
    if (type === 'HOT_WATER' || !devices.length) return of(undefined);
    // With a single device there is nothing to switch to: 1 device gives false, 2 give true.
    const measuringDeviceChangeable = devices.length > 1;
    // The two requests run one after the other, because the offset is asked for by the serial
    // number of the measuring device.
    return this.roomSettings
      .loadMeasuringDevice(roomId)
      .pipe(
        switchMap((measuringDevice) =>
          this.roomSettings
            .loadTemperatureOffset(measuringDevice.serialNo)
            .pipe(map((temperatureOffset) => ({ measuringDevice, measuringDeviceChangeable, temperatureOffset }))),
        ),
      );
  }

  /** The open page stays. Where there is none yet, the list opens. */
  private afterFailure(error: unknown): Observable<true | RedirectCommand> {
    // The room has been deleted elsewhere, which its page tells once the overview knows.
    if (hasStatus(error, 404))
      return from(this.loader.load(false)).pipe(switchMap((isLoaded) => (isLoaded ? of(true as const) : EMPTY)));
    // `navigated` is still false when the app starts at the address of the room. Cancelling would
    // then leave no page at all, hence the redirect below.
    if (this.router.navigated) return EMPTY;
    const list = this.paths.roomsAndDevicesSettingsPath();
    return of(new RedirectCommand(this.stackRouter.replaceInsideGuardAndRedirect([list]), { replaceUrl: true }));
  }

  /** The room may be newer than what this page has loaded. */
  private async reloadOnList(): Promise<void> {
    // The reload waits until the navigation has settled. Started earlier, it could still meet the
    // address of the unknown room.
    await this.goTo.roomsAndDevices({ replaceUrl: true });
    this.stackRouter.reloadAndRestore('UNKNOWN_ROOM_TYPE');
  }
}
