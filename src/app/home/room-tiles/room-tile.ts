/*
 * Follows a room id and turns it into two signals, the room and its colours, which share one
 * lookup.
 */
import { Signal, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, shareReplay, switchMap } from 'rxjs';
import { Room } from '../../core/rooms/room';
import { RoomFacade } from '../../core/rooms/room.facade';
import { RoomColorService, RoomWidgetColors } from '../../ui-kit/colors/room-color.service';

export interface RoomTile {
  readonly room: Signal<Room | undefined>;
  readonly colors: Signal<RoomWidgetColors | undefined>;
}

/** What every tile of a room follows: the room, and its colours in the current theme. */
export function injectRoomTile(roomId: Signal<number>): RoomTile {
  // Needs an injection context, such as a field initialiser; the subscriptions end with it.
  const rooms = inject(RoomFacade);
  const colors = inject(RoomColorService);
  // switchMap leaves the previous room when the id changes. shareReplay hands the latest room to
  // the colours too, without a second lookup.
  const room$ = toObservable(roomId).pipe(
    switchMap((id) => rooms.getRoomEntityById(id)),
    map((entity) => entity?.room),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  return {
    room: toSignal(room$),
    colors: toSignal(
      room$.pipe(
        switchMap((room) =>
          room
            ? colors.calculateWidgetBaseAndGradientColor(colors.extractRoomColorState(room), room.type)
            : [undefined],
        ),
      ),
    ),
  };
}
