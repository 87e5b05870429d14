/*
 * Shows the pages of a room through the router outlet while `room.setting()` has a value, and a
 * settings page in their place otherwise. CurrentRoom is provided here, so the pages inside the
 * outlet get the same instance as this component. A setting of null turns on the skeleton, while
 * any other empty value brings up the message with the button to the list.
 */
import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { watchSubject } from '../../../core/http/watch-subject';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { OverviewLoader } from '../overview-loader';
import { CurrentRoom } from './current-room.service';

/** Holds the pages of one room, and stands in for them when the room is gone. */
@Component({
  selector: 'app-room-route',
  imports: [ButtonComponent, RouterOutlet, SettingsPageComponent, SvgSymbolDirective],
  providers: [CurrentRoom],
  template: `
    @if (room.setting()) {
      <router-outlet />
    } @else {
      <app-settings-page i18n-titleText titleText="Room" [skeleton]="room.setting() === null" (backClick)="goToList()">
        <div class="settings-empty">
          <span class="icon-in-rings" aria-hidden="true"><svg appSvgSymbol="devices"></svg></span>
          <h2 i18n>This room no longer exists</h2>
          <p i18n>A room is deleted when its last device is moved or removed.</p>
          <button type="button" kivoButton i18n (click)="goToList()">Show rooms and devices</button>
        </div>
      </app-settings-page>
    }
  `,
  styles: ':host { display: block; height: 100%; }',
})
export class RoomRouteComponent {
  private readonly goTo = inject(GoToNavigator);

  protected readonly room = inject(CurrentRoom);

  constructor() {
    const loader = inject(OverviewLoader);
    // The setting is read only after the load has ended, so the result tells whether the room
    // exists then. A load with a falsy result ends the check early.
    watchSubject(async () => (await loader.load(false)) && !!this.room.setting());
  }

  protected goToList(): void {
    // Replacing the URL keeps the address of the vanished room out of the history, so going back
    // does not lead to it again.
    void this.goTo.roomsAndDevices({ replaceUrl: true });
  }
}
