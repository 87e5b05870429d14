/*
 * Derives from the room which setting buttons appear and which of them can be used. The mode
 * button is there in any case, while the others depend on the abilities of the present mode. Each
 * button gets the same room and does its own saving through the selector it extends.
 */
import { Component, computed, input } from '@angular/core';
import { acModesOf } from '../../../core/zones/ac-last-used-settings';
import { AcRoom, abilitiesOf } from '../ac-room';
import { AcRoomFanLevelComponent } from './ac-room-fan-level.component';
import { AcRoomHorizontalSwingComponent } from './ac-room-horizontal-swing.component';
import { AcRoomModeComponent } from './ac-room-mode.component';
import { AcRoomVerticalSwingComponent } from './ac-room-vertical-swing.component';

/** A button for each setting that the room's mode knows. Only the mode can be chosen while the room is off. */
@Component({
  selector: 'app-ac-room-settings',
  imports: [AcRoomFanLevelComponent, AcRoomHorizontalSwingComponent, AcRoomModeComponent, AcRoomVerticalSwingComponent],
  template: `
    <app-ac-room-mode [room]="room()" [isDisabled]="!hasChoice(modes())" />
    @if (abilities().fanLevel; as levels) {
      <app-ac-room-fan-level [room]="room()" [isDisabled]="isOff() || !hasChoice(levels)" />
    }
    @if (abilities().verticalSwing; as states) {
      <app-ac-room-vertical-swing [room]="room()" [isDisabled]="isOff() || !hasChoice(states)" />
    }
    @if (abilities().horizontalSwing; as states) {
      <app-ac-room-horizontal-swing [room]="room()" [isDisabled]="isOff() || !hasChoice(states)" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 8px;
      align-self: stretch;
      justify-content: safe center;
      margin: 0 -16px;
      padding: 4px 16px;
      overflow-x: auto;
      overscroll-behavior-x: contain;
      scrollbar-width: none;
    }
    :host::-webkit-scrollbar {
      display: none;
    }
    /* Beside the pill of a low panel. */
    :host-context(.is-low) {
      flex-wrap: wrap;
      margin: 0;
      padding: 0;
    }
  `,
})
export class AcRoomSettingsComponent {
  readonly room = input.required<AcRoom>();

  protected readonly modes = computed(() => acModesOf(this.room().acCapabilities));
  /**
   * This works for a room that is off too, since toAcRoom has filled in the mode it comes back
   * with. Its buttons therefore stay visible, though disabled.
   */
  protected readonly abilities = computed(() => abilitiesOf(this.room()));
  protected readonly isOff = computed(() => this.room().setting.power === 'OFF');

  /**
   * One value leaves nothing to choose. With two the button toggles, and with three or more it
   * opens the sheet. An empty list still shows its button, but disabled.
   */
  protected hasChoice(values: readonly unknown[]): boolean {
    return values.length > 1;
  }
}
