/*
 * Joins the room from room$ with capabilities that fit its setting and with the values used last,
 * and turns user changes into one setting to send. Each room passes through fittingCapabilities,
 * which may wait for a reload, and toAcRoom then builds the stored record. Changes from the slider
 * and the setting buttons meet in updateSettings, where they are laid over the current record and
 * fitted to the mode.
 */
import { Injectable, Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, defer, filter, map, merge, of, skip, switchMap, tap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { deepEqual } from '../../base/values';
import { AccountService } from '../../core/account/account.service';
import { Room } from '../../core/rooms/room';
import { RoomChange } from '../../core/rooms/room-changes.service';
import { AcLastUsedSettingsService } from '../../core/zones/ac-last-used-settings';
import { ZoneCapabilities, ZoneSetting } from '../../core/zones/zone';
import { ZoneCapabilitiesFacade } from '../../core/zones/zone-capabilities.facade';
import { roomAfter } from '../room-control/overlay-draft';
import { RoomDraft } from '../room-control/room-draft';
import { AcRoom, fitToMode, fitsCapabilities, toAcRoom } from './ac-room';

/**
 * The draft of an air-conditioned room. It collects what the user changes into one setting, which is sent after a quiet
 * moment, also when the panel has closed meanwhile.
 */
@Injectable()
export class AcRoomService extends RoomDraft<AcRoom> {
  private readonly CLASS_NAME = 'AcRoomService';
  private readonly capabilities = inject(ZoneCapabilitiesFacade);
  private readonly lastUsed = inject(AcLastUsedSettingsService);
  private readonly account = inject(AccountService);
  protected override readonly quietMs = 2000;
  protected override readonly sendsOnClose = false;

  /**
   * While a reload is awaited, this keeps the previous pair. A newer room makes switchMap drop the
   * wait for the older one.
   */
  private readonly known = toSignal(
    this.room$.pipe(
      filter((room) => !!room),
      switchMap((room) => this.fittingCapabilities(room).pipe(map((acCapabilities) => ({ room, acCapabilities })))),
    ),
  );
  override readonly stored: Signal<AcRoom | undefined> = computed(() => {
    const known = this.known();
    if (!known) return undefined;
    const { room, acCapabilities } = known;
    const lastUsed = this.lastUsed.buildLastUsedAcSettings(this.account.homeId ?? 0, room.id, acCapabilities);
    return toAcRoom(room, acCapabilities, lastUsed);
  });
  /** The capabilities that a reload has brought. They are not loaded again, even if they do not fit the room. */
  private reloadedCapabilities?: ZoneCapabilities;

  updateSettings(changes: Partial<ZoneSetting>): void {
    const room = this.record();
    // The changes go on top of the whole setting, so fields that they leave out keep their values
    // unless settingOf removes them for the mode.
    if (room) this.ask(this.settingOf({ ...room, setting: { ...room.setting, ...changes } }));
  }

  /** Holds a change back until the next one joins it, or until it is resumed. */
  cancelSettingsUpdate(): void {
    this.change.hold();
  }

  resumeSettingsUpdate(): void {
    const change = this.change.waiting();
    // The waiting change gets the full 2000 ms again. If none is waiting, nothing happens.
    if (change) this.change.sendLater(change, this.quietMs);
  }

  protected override askForSlider(): void {
    const temperature = this.slider.getCurrentTemperatureObject();
    if (this.slider.isAtOffValue() || !temperature) this.updateSettings({ power: 'OFF' });
    else this.updateSettings({ power: 'ON', temperature });
  }

  /**
   * fitToMode deletes and replaces top-level fields, so it works on a shallow copy and the room's
   * own setting stays as it was.
   */
  protected override settingOf(room: AcRoom): ZoneSetting {
    const setting = { ...room.setting };
    fitToMode(setting, room);
    return setting;
  }

  protected override isChange(before: ZoneSetting, after: ZoneSetting): boolean {
    // Only the fields of the new setting count. Switching off drops the temperature, but it is the
    // differing power that makes it a change.
    return (Object.keys(after) as (keyof ZoneSetting)[]).some((field) => !deepEqual(after[field], before[field]));
  }

  protected override after(room: AcRoom, change: RoomChange): AcRoom {
    const next = roomAfter(room, change);
    const { acCapabilities, lastUsedSettings } = room;
    // For a room that is off, toAcRoom takes the mode from the last used settings, so a newly
    // chosen mode has to be carried over there or the old one would show.
    return toAcRoom(next, acCapabilities, { ...lastUsedSettings, mode: next.setting.mode ?? lastUsedSettings.mode });
  }

  protected override setUpSlider(room: AcRoom): void {
    if (room.link.state === 'ONLINE') this.slider.setupTemperatureValuesForFrim(room, room.setting);
  }

  private fittingCapabilities({ id, setting }: Room): Observable<ZoneCapabilities> {
    const known = this.capabilities.getZoneCapabilitiesById(id);
    // The identity check accepts a reloaded object that still does not fit. Without it, each
    // further room with that setting would start another load.
    if (known && (known === this.reloadedCapabilities || fitsCapabilities(setting, known))) return of(known);
    AppLogger.log(this.CLASS_NAME, 'Sanity check for capabilities failed. Will fetch newest capabilities.')();
    // The first emission is ignored, so that only a later list counts as reloaded.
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
    // The order matters: reloaded$ is subscribed before the load starts, so even an immediate
    // answer is caught. The load itself adds no value to the stream.
    return merge(reloaded$, reload$);
  }
}
