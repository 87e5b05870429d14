import { Injectable, Injector, inject, runInInjectionContext, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { pairwise, startWith } from 'rxjs';
import { PendingChange } from '../store/pending-change';
import { AcLastUsedSettingsService } from '../zones/ac-last-used-settings';
import { Overlay } from '../zones/zone';
import { Room } from './room';
import { RoomFacade } from './room.facade';
import { selectRoomById } from './room.slice';

/** Without an overlay the room resumes its schedule. */
export type RoomChange = { overlay?: Overlay } | { openWindow: boolean };

/** What the user last asked of each room. */
@Injectable({ providedIn: 'root' })
export class RoomChanges {
  private readonly store = inject(Store);
  private readonly rooms = inject(RoomFacade);
  private readonly lastUsed = inject(AcLastUsedSettingsService);
  private readonly injector = inject(Injector);
  private readonly changes = new Map<number, PendingChange<RoomChange>>();

  constructor() {
    // Air conditioning comes back as it ran until it was switched off, whoever had set it. A room that is off still
    // names its mode.
    this.rooms.rooms$.pipe(startWith<Room[]>([]), pairwise()).subscribe(([before, now]) => {
      const loaded = now.filter((room) => room.type === 'AIR_CONDITIONING' && !before.includes(room));
      for (const { id, setting } of loaded) this.lastUsed.storeLastUsedAcSetting(id, setting);
    });
  }

  of(roomId: number): PendingChange<RoomChange> {
    const change = this.changes.get(roomId) ?? untracked(() => this.create(roomId));
    this.changes.set(roomId, change);
    return change;
  }

  private create(roomId: number): PendingChange<RoomChange> {
    const room = this.store.selectSignal(selectRoomById(roomId));
    const request = (change: RoomChange): void => this.send(roomId, change);
    return runInInjectionContext(this.injector, () => new PendingChange(request, room));
  }

  /** An open window pauses the room on top of what was just set, so that is sent first. */
  setOpenWindow(roomId: number, openWindow: boolean): void {
    const change = this.of(roomId);
    change.flush();
    change.sendNow({ openWindow });
  }

  private send(roomId: number, change: RoomChange): void {
    if ('openWindow' in change) {
      if (change.openWindow) this.rooms.activateOpenWindow(roomId);
      else this.rooms.cancelOpenWindow(roomId);
    } else if (change.overlay) {
      this.lastUsed.storeLastUsedAcSetting(roomId, change.overlay.setting);
      this.rooms.updateOverlay(roomId, change.overlay);
    } else this.rooms.cancelOverlay(roomId);
  }
}
