/*
 * Shows the room that ShownDevice holds for the current device and opens the page for choosing
 * another; as the room is read from a signal, the row follows a change made there.
 */
import { Component, inject } from '@angular/core';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { ShownDevice } from '../page/shown-device.service';

/** The room of the device, and the way to change it. */
@Component({
  selector: 'app-room-assignment',
  imports: [ListComponent, ListItemComponent, SvgSymbolDirective],
  template: `
    <app-list>
      <app-list-item interactive arrow (click)="shown.open('room-assignment')">
        <svg icon appSvgSymbol="home-area" aria-hidden="true"></svg>
        <span primary-text i18n>Room</span>
        <span item-data>{{ shown.room()?.roomName ?? noRoom }}</span>
      </app-list-item>
    </app-list>
  `,
})
export class RoomAssignmentComponent {
  protected readonly shown = inject(ShownDevice);
  /**
   * Stands in when there is no room or its name is null or undefined. An empty name would be shown
   * as it is.
   */
  protected readonly noRoom = $localize`No room yet`;
}
