/*
 * Derives a single action from the room's state and carries it out on a click. The click handler
 * switches over the current value of that same computed action, so it does what the state calls
 * for at that moment, and nothing if there is no action. Changes to the room go through RoomDraft,
 * while the ways out of the panel go through the navigators.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Device, DeviceListEntry } from '../../core/devices/device';
import { IS_LINE_LUMO } from '../../core/home/is-line-lumo';
import { Room } from '../../core/rooms/room';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { RoomDraft } from '../room-control/room-draft';
import { tookOver } from '../room-control/took-over';
import { RoomUiStateType } from './room-ui-state';

type RoomAction = 'RESUME_SCHEDULE' | 'RESUME_HEATING' | 'ACTIVATE_OPEN_WINDOW' | 'TROUBLESHOOT';

/** What the room needs most now, if anything. */
@Component({
  selector: 'app-room-details-action-btn',
  imports: [ButtonComponent, SvgSymbolDirective],
  templateUrl: './room-action-button.component.html',
  styles: `
    :host {
      display: block;
      min-height: 48px;
    }
    /* By night the knob's glow lies below this button, so it is darker than its ground. */
    :host-context([data-theme='dark']) .c-btn--secondary {
      background: rgb(13 15 17 / 0.3);
    }
  `,
})
export class RoomActionButtonComponent {
  private readonly draft = inject(RoomDraft);
  private readonly goTo = inject(GoToNavigator);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  /**
   * Undefined until the stream has emitted, which the action treats like a home that is not Lumo.
   */
  private readonly isLumo = toSignal(inject(IS_LINE_LUMO));

  readonly room = input.required<Room>();
  readonly roomUiState = input.required<RoomUiStateType>();
  readonly offlineDevice = input<Device>();
  readonly offlineDeviceList = input<DeviceListEntry[]>([]);
  readonly isLoading = input(false);

  protected readonly action = computed((): RoomAction | undefined => {
    const { overlay, openWindowDetected, runningOfflineSchedule } = this.room();
    switch (this.roomUiState()) {
      case 'OPEN_WINDOW':
        return 'RESUME_HEATING';
      case 'OFFLINE':
        // The panel cannot name a device of a Lumo home, but the home's settings show which one is offline.
        if (this.isLumo()) return 'TROUBLESHOOT';
        // With two offline devices and no offline schedule running this gives TROUBLESHOOT. An
        // empty list, or a room that runs its offline schedule, gives no action.
        return this.offlineDeviceList().length && !runningOfflineSchedule ? 'TROUBLESHOOT' : undefined;
      case 'HOLIDAY_MODE':
        // Holiday mode offers nothing, even if the room has an overlay or a detected window.
        return undefined;
      default:
        // A detected window comes before an overlay. With both present the room first offers the
        // open-window mode, and the way back to the schedule only once the detection is gone.
        if (openWindowDetected) return 'ACTIVATE_OPEN_WINDOW';
        return overlay ? 'RESUME_SCHEDULE' : undefined;
    }
  });

  protected readonly isNew = tookOver(this.action);

  protected onClick(): void {
    switch (this.action()) {
      case 'RESUME_SCHEDULE':
        return this.draft.resumeSchedule();
      case 'RESUME_HEATING':
        return this.draft.setOpenWindow(false);
      case 'ACTIVATE_OPEN_WINDOW':
        // In demo mode the click leads to a page of its own and leaves the room as it is.
        if (!window.isDemoMode) return this.draft.setOpenWindow(true);
        return void this.stackRouter.pushRouteIfActive([this.paths.demoOpenWindowDetectionPath()]);
      // A known device is opened directly by its serial number. Without one, as can happen in a
      // Lumo home, where the action does not depend on the device list, the click leads to the
      // rooms and devices with a query parameter for troubleshooting.
      case 'TROUBLESHOOT': {
        const device = this.offlineDevice();
        void (device
          ? this.goTo.device(device.serialNo)
          : this.goTo.roomsAndDevices({ queryParams: { offlineTroubleshooting: 1 } }));
      }
    }
  }
}
