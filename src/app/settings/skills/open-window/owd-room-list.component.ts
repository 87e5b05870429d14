/*
 * Lists the rooms with the state of their open window detection, and opens the page of the room
 * that is clicked. Rooms and load errors come from the service that the page of a room uses too,
 * and the template turns them into a skeleton, a retry, the list, or a sentence when there are no
 * rooms. A single room is labelled with the name of the feature in place of its own.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SkillPageComponent } from '../../../ui-kit/pages/skill-page.component';
import { OwdRoomSettings } from './owd-api';
import { OwdSkillApiService } from './owd-skill-api.service';

@Component({
  selector: 'app-owd-room-list',
  imports: [ListComponent, ListItemComponent, SkillPageComponent],
  template: `
    <app-skill-page
      i18n-titleText
      titleText="Open Window Detection"
      image="assets/images/settings/skills/open-window-detection-image.svg"
      i18n-description
      description="kivo⁠° notices when a window is open, so that the room’s heating can pause while you air it."
      [skeleton]="!owd.owdRooms()"
      [failed]="owd.loadFailed()"
      (retry)="owd.loadOwdRooms()"
    >
      @if (owd.owdRooms()?.length) {
        <app-list>
          @for (room of owd.owdRooms(); track room.roomId; let count = $count) {
            <app-list-item interactive arrow (click)="openDetails(room)">
              <span primary-text>{{ count === 1 ? onlyRoomLabel : room.roomName }}</span>
              <span item-data>{{ room.enabled ? on : off }}</span>
            </app-list-item>
          }
        </app-list>
      } @else {
        <p class="settings-text" i18n>None of your rooms has a device that can detect an open window.</p>
      }
    </app-skill-page>
  `,
  styles: `
    [item-data] {
      white-space: nowrap;
    }
  `,
})
export class OwdRoomListComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  protected readonly owd = inject(OwdSkillApiService);
  protected readonly onlyRoomLabel = $localize`Open Window Detection`;
  protected readonly on = $localize`:A setting|:On`;
  protected readonly off = $localize`:A setting|:Off`;

  constructor() {
    // Asks again each time the list is created, even when the service still holds rooms. Those
    // stay in place meanwhile, because a load does not clear them.
    this.owd.loadOwdRooms();
  }

  protected openDetails({ roomId }: OwdRoomSettings): void {
    // The id becomes the :roomId part of the address, from which the details page finds the room.
    void this.stackRouter.pushRouteIfActive([String(roomId)], { relativeTo: this.route });
  }
}
