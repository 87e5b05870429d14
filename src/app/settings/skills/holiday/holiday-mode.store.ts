import { Injectable, computed, inject, signal } from '@angular/core';
import { Observable, finalize, tap } from 'rxjs';
import { WebViewSyncService } from '../../../background/web-view-life/web-view-sync.service';
import { serverValue } from '../../../base/server-value';
import { now } from '../../../base/time/date-time';
import { DhwStateService } from '../../../core/hot-water/dhw-state.service';
import { RoomFacade } from '../../../core/rooms/room.facade';
import { ActiveMode, HolidayMode, HolidayPeriod, fromRecord, roomSettingOf, switched, toRecord } from './holiday-mode';
import { HolidayModeApiService } from './holiday-mode-api.service';

type RoomSettings = HolidayMode['roomSettings'];

/**
 * Every change shows at once and sends the whole record. A refused change takes back only itself. The store outlives its
 * page, so that a page that is opened again shows a change that is still on its way.
 */
@Injectable({ providedIn: 'root' })
export class HolidayModeStore {
  private readonly api = inject(HolidayModeApiService);
  private readonly rooms = inject(RoomFacade);
  private readonly hotWater = inject(DhwStateService);
  private readonly sync = inject(WebViewSyncService);
  private readonly loaded = signal<HolidayMode | undefined>(undefined);
  private readonly value = serverValue(
    this.loaded,
    (mode) => this.api.updateHolidayModeSettings(toRecord(mode!)).pipe(finalize(() => this.refreshHomeScreen())),
    { reload: () => this.loadStored(), readFirst: true },
  );

  readonly mode = this.value.shown;
  readonly isLoading = computed(() => !this.mode());
  readonly enabled = computed(() => !!this.mode()?.enabled);
  readonly failed = signal(false);

  load(): void {
    this.failed.set(false);
    if (!this.value.busy()) this.loaded.set(undefined);
    this.loadStored().subscribe({ error: () => this.failed.set(true) });
  }

  toggleHolidayModeEnabled(): void {
    const seen = this.mode()!;
    const { enabled, active, startDate, endDate } = switched(seen, !seen.enabled, now());
    // Somebody else may have planned or ended the holiday by now, and then it stays as it is.
    this.change((mode) =>
      mode.enabled === enabled ? mode : { enabled, active, ...(enabled && { startDate, endDate }) },
    );
  }

  /** A period is one value: start and end of two people's plans would make a holiday that nobody wants. */
  setDateRange({ startDate, endDate }: HolidayPeriod): void {
    this.change(() => ({ startDate, endDate }));
  }

  changeActiveMode(activeMode: ActiveMode): void {
    this.changeRooms(() => ({ activeMode }));
  }

  setRoomTemperature({ roomId, temperature }: { roomId: number; temperature: number | null }): void {
    const setting = roomSettingOf(temperature);
    this.changeRooms(({ roomTemperatures }) => ({
      roomTemperatures: roomTemperatures.map((room) => (room.roomId === roomId ? { ...room, setting } : room)),
    }));
  }

  setAllRoomTemperature(temperature: number | null): void {
    this.changeRooms(() => ({ allRoomTemperatureSettings: roomSettingOf(temperature) }));
  }

  toggleHotWaterPower(): void {
    const power = this.mode()?.hotWaterSettings?.power === 'ON' ? 'OFF' : 'ON';
    this.change(({ hotWaterSettings }) => ({ hotWaterSettings: { ...hotWaterSettings, power } }));
  }

  private changeRooms(changed: (settings: RoomSettings) => Partial<RoomSettings>): void {
    this.change(({ roomSettings }) => ({ roomSettings: { ...roomSettings, ...changed(roomSettings) } }));
  }

  private change(changed: (mode: HolidayMode) => Partial<HolidayMode>): void {
    void this.value.change((mode) => mode && { ...mode, ...changed(mode) });
  }

  private loadStored(): Observable<unknown> {
    return this.api.loadHolidayModeSettings().pipe(tap((record) => this.loaded.set(fromRecord(record, now()))));
  }

  private refreshHomeScreen(): void {
    this.sync.triggerHomeReloadRooms();
    this.rooms.loadAllRooms();
    if (this.hotWater.hasLoaded()) this.hotWater.loadDhwState().subscribe({ error: () => undefined });
  }
}
