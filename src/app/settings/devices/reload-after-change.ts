import { inject } from '@angular/core';
import { WebViewSyncService } from '../../background/web-view-life/web-view-sync.service';
import { HomeFacade } from '../../core/home/home.facade';
import { RoomFacade } from '../../core/rooms/room.facade';
import { OverviewLoader } from '../rooms-and-devices/overview-loader';

/**
 * Gives a function for after a device has moved or gone, which can also make or delete a room. It loads what shows
 * rooms and devices again, here and in the home web view, and resolves when the overview has been answered.
 */
export function injectReloadAfterChange(): () => Promise<unknown> {
  const sync = inject(WebViewSyncService);
  const home = inject(HomeFacade);
  const rooms = inject(RoomFacade);
  const loader = inject(OverviewLoader);
  return () => {
    sync.triggerDeviceReload();
    home.loadHome();
    rooms.loadAllRooms();
    return loader.load(false);
  };
}
