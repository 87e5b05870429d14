import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, EMPTY, Observable, defer, filter, map, merge, of, skip, switchMap, tap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { deepCopy, deepEqual } from '../../base/values';
import { AccountService } from '../../core/account/account.service';
import { RoomStateRefreshService } from '../../core/rooms/room-state.refresher';
import { RoomFacade } from '../../core/rooms/room.facade';
import { RoomEntity } from '../../core/rooms/room.slice';
import { AcLastUsedSettingsService } from '../../core/zones/ac-last-used-settings';
import { Overlay, OverlayTermination, ZoneCapabilities, ZoneSetting } from '../../core/zones/zone';
import { ZoneCapabilitiesFacade } from '../../core/zones/zone-capabilities.facade';
import { OverlayTerminationService } from '../manual-control/overlay-termination.service';
import { overlayOf, terminationOf } from '../room-control/overlay-draft';
import { quietSave } from '../../base/quiet-save';
import { AcRoom, fitToMode, fitsCapabilities, toAcRoom } from './ac-room';

/**
 * Collects what the user changes on the panel of an air-conditioned room into one setting, and sends it after a quiet
 * moment, also when the panel has closed meanwhile.
 */
@Injectable({ providedIn: 'root' })
export class AcRoomService {
  private readonly CLASS_NAME = 'AcRoomService';
  private readonly rooms = inject(RoomFacade);
  private readonly refresher = inject(RoomStateRefreshService);
  private readonly capabilities = inject(ZoneCapabilitiesFacade);
  private readonly terminations = inject(OverlayTerminationService);
  private readonly lastUsed = inject(AcLastUsedSettingsService);
  private readonly account = inject(AccountService);

  private initialRoom?: AcRoom;
  /** What a running request is about to make of the room. */
  private sentSetting?: ZoneSetting;
  /** Read ahead, because a page that is being closed cannot wait for the phone's storage. */
  private defaultTermination!: Promise<OverlayTermination>;
  private readonly pendingSettings = new BehaviorSubject<ZoneSetting | undefined>(undefined);
  /** The pending setting holds a change that no request has taken along yet. */
  private hasUnsentChange = false;
  /** False while something holds the change back: a finger on the slider, an open sheet, a resumed schedule. */
  private mayUpdateSettings = true;
  /** What a reload has answered. It is not asked for again, even if it does not fit. */
  private reloadedCapabilities?: ZoneCapabilities;

  private readonly save = quietSave<ZoneSetting>({
    delayMs: 2000,
    onPress: 'cancel',
    onDestroy: 'keep',
    send: (setting) => void this.send(setting),
  });

  /** Whole settings, not differences. Nothing while the room is shown as it is stored. */
  readonly pendingSettings$: Observable<ZoneSetting | undefined> = this.pendingSettings.asObservable();
  readonly isLoading = signal(false);

  constructor() {
    this.rooms.allOffOrResumed$.pipe(takeUntilDestroyed()).subscribe(() => this.dropChange());
  }

  getAcRoomById(roomId: number): Observable<AcRoom> {
    return defer(() => {
      if (this.initialRoom?.id !== roomId) this.leaveRoom();
      return this.rooms.getRoomEntityById(roomId);
    }).pipe(
      filter((entity) => !!entity),
      tap(({ updateRequestInFlight }) => this.onUpdate(!!updateRequestInFlight)),
      filter(({ updateRequestInFlight }) => !updateRequestInFlight),
      switchMap((entity) => this.fittingCapabilities(entity).pipe(map((found) => this.build(entity, found)))),
      tap((room) => {
        this.initialRoom = room;
        this.sentSetting = undefined;
        this.defaultTermination = this.terminations.getDefaultTermination(room.id, room.nextTimeBlock);
        // A refresh must not take back what the user has just set.
        if (!this.hasUnsentChange) this.pendingSettings.next(undefined);
      }),
    );
  }

  updateSettings(changes: Partial<ZoneSetting>): void {
    const room = this.initialRoom;
    if (!room) return;
    this.mayUpdateSettings = true;
    const setting = { ...deepCopy(this.pendingSettings.value ?? room.setting), ...deepCopy(changes) };
    this.sanityCheckSettings(setting);
    const isChange = this.haveSettingsChanged(setting);
    this.hasUnsentChange = isChange;
    this.pendingSettings.next(setting);
    if (isChange) {
      this.refresher.deactivate();
      this.save.release(setting);
    } else {
      this.save.cancel();
      this.refresher.activate();
    }
  }

  /** Holds the change back until the next one joins it. */
  cancelSettingsUpdate(): void {
    this.mayUpdateSettings = false;
    this.save.press();
  }

  /** The setting on screen, for another update of the room that takes a waiting change along. */
  takeSettings(): ZoneSetting | undefined {
    const room = this.initialRoom;
    if (!room) return undefined;
    this.save.cancel();
    const setting = deepCopy(this.pendingSettings.value ?? room.setting);
    this.sanityCheckSettings(setting);
    if (this.hasUnsentChange) this.lastUsed.storeLastUsedAcSetting(room.id, setting);
    this.hasUnsentChange = false;
    this.sentSetting = setting;
    return setting;
  }

  haveSettingsChanged(setting: Partial<ZoneSetting>): boolean {
    const initial = this.sentSetting ?? this.initialRoom?.setting;
    return (Object.keys(setting) as (keyof ZoneSetting)[]).some(
      (field) => !deepEqual(setting[field], initial?.[field]),
    );
  }

  async createOverlay(setting: ZoneSetting, room = this.initialRoom!): Promise<Overlay> {
    return overlayOf(setting, terminationOf(room, await this.defaultTermination));
  }

  sanityCheckSettings(setting: ZoneSetting): void {
    if (this.initialRoom) fitToMode(setting, this.initialRoom);
  }

  sanityCheckCapabilities({ room }: RoomEntity, capabilities: ZoneCapabilities): boolean {
    return fitsCapabilities(room.setting, capabilities);
  }

  private async send(setting: ZoneSetting): Promise<void> {
    const room = this.initialRoom!;
    this.hasUnsentChange = false;
    this.sentSetting = setting;
    this.isLoading.set(true);
    const overlay = await this.createOverlay(setting, room);
    this.lastUsed.storeLastUsedAcSetting(room.id, overlay.setting);
    this.rooms.updateOverlay(room.id, overlay);
  }

  /** Another update, such as a resumed schedule, does away with a change that was held back for it. */
  private onUpdate(isInFlight: boolean): void {
    if (isInFlight && !this.mayUpdateSettings) this.hasUnsentChange = false;
    this.isLoading.set(isInFlight);
  }

  /** What the user asks of all rooms afterwards must not be undone by a change that still waits. */
  private dropChange(): void {
    this.save.cancel();
    this.hasUnsentChange = false;
    this.pendingSettings.next(undefined);
  }

  /** A change that still waits belongs to the room that was open before. */
  private leaveRoom(): void {
    this.save.flush();
    this.hasUnsentChange = false;
    this.initialRoom = undefined;
    this.pendingSettings.next(undefined);
  }

  private fittingCapabilities(entity: RoomEntity): Observable<ZoneCapabilities> {
    const { id } = entity;
    const known = this.capabilities.getZoneCapabilitiesById(id);
    if (known && (known === this.reloadedCapabilities || this.sanityCheckCapabilities(entity, known))) return of(known);
    AppLogger.log(this.CLASS_NAME, 'Sanity check for capabilities failed. Will fetch newest capabilities.')();
    const reloaded$ = this.capabilities.zoneCapabilities$.pipe(
      skip(1),
      map((all) => all.find((one) => one.id === id)?.zoneCapabilities),
      filter((found) => !!found),
      tap((found) => (this.reloadedCapabilities = found)),
    );
    const reload$ = defer(() => {
      this.capabilities.loadZoneCapability(id);
      return EMPTY;
    });
    return merge(reloaded$, reload$);
  }

  private build({ id, room }: RoomEntity, found: ZoneCapabilities): AcRoom {
    const capabilities = deepCopy(found);
    const lastUsed = this.lastUsed.buildLastUsedAcSettings(this.account.homeId ?? 0, id, capabilities);
    return toAcRoom(room, capabilities, lastUsed);
  }
}
