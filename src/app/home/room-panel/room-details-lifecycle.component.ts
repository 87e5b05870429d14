/*
 * Turns the zone id in the route into the panel of that room and keeps the two in step. The
 * constructor starts loading all rooms; the subscription made after the view is ready follows the
 * id and the room's type, fills zones and asks the panel to open. The template tracks the entry by
 * its id, so a new id builds a new panel component, with services of its own.
 */
import { Component, inject, signal } from '@angular/core';
import { distinctUntilChanged, firstValueFrom, map, switchMap } from 'rxjs';
import { watchSubject } from '../../core/http/watch-subject';
import { RoomFacade } from '../../core/rooms/room.facade';
import { ZoneType } from '../../core/zones/zone';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { AcRoomDetailsComponent } from '../air-conditioning/ac-room-details.component';
import { RoomDetailsComponent } from './room-details.component';

/** Opens the panel of a room, as soon as the room is known, and follows the address to another room. */
@Component({
  selector: 'app-room-details-v2-lifecycle',
  imports: [AcRoomDetailsComponent, RoomDetailsComponent],
  template: `
    <ng-template>
      <!-- Another room gets a panel of its own. -->
      @for (zone of zones(); track zone.id) {
        @if (zone.type === 'AIR_CONDITIONING') {
          <app-ac-room-details />
        } @else {
          <app-room-details-v2 />
        }
      }
    </ng-template>
  `,
})
export class RoomDetailsLifecycleComponent extends PanelLifecycleBase {
  private readonly rooms = inject(RoomFacade);
  /**
   * Empty until the first room is known, and after that a list of one, because the template needs
   * a loop to track the id.
   */
  protected readonly zones = signal<readonly { id: number; type: ZoneType }[]>([]);

  constructor() {
    super();
    // Without the room the panel closes.
    watchSubject(async () => {
      await firstValueFrom(this.rooms.loadAllRooms());
      return !this.isCloseTriggered;
    });
  }

  override ngAfterViewInit(): void {
    // Only the room's type is passed on, and only when it changes, so other updates of the room do
    // not set zones again. A new id makes switchMap drop the former room.
    this.subscriptions['room'] = this.route.params
      .pipe(
        map(({ zoneId }) => Number(zoneId)),
        distinctUntilChanged(),
        switchMap((id) =>
          this.rooms.getRoomEntityById(id).pipe(
            map((entity) => entity?.room.type),
            distinctUntilChanged(),
            map((type) => type && { id, type }),
          ),
        ),
      )
      .subscribe((zone) => {
        // The room was deleted, perhaps while its panel was open.
        if (!zone) return this.onPanelCollapseRequest();
        // Set before the panel is asked to open, so that the template already has a room to
        // render.
        this.zones.set([zone]);
        this.openOnce();
      });
  }
}
