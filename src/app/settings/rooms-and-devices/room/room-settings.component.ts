/*
 * Supplies the template of a room's settings page with the current room, the way back to the list
 * and one loading flag. The flag joins the update state of two stores, because the sections on the
 * page change the zone as well as the room. All of it is read from shared services, and this class
 * changes nothing itself.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { AcSettingsComponent } from '../air-conditioning/ac-settings.component';
import { ZoneControllerComponent } from '../zone-controllers/zone-controller.component';
import { CurrentRoom } from './current-room.service';
import { FlarixModeSettingsComponent } from './flarix-mode-settings.component';
import { HotWaterSettingsComponent } from './hot-water-settings.component';
import { ManualControlSettingsComponent } from './manual-control-settings.component';
import { MeasurementsSettingsComponent } from './measurements-settings.component';

/** The settings of a room. Its kind and the home's product line decide which sections it has. */
@Component({
  selector: 'app-room-settings',
  imports: [
    AcSettingsComponent,
    FlarixModeSettingsComponent,
    HotWaterSettingsComponent,
    ListComponent,
    ListItemComponent,
    ManualControlSettingsComponent,
    MeasurementsSettingsComponent,
    SettingsPageComponent,
    ZoneControllerComponent,
  ],
  templateUrl: './room-settings.component.html',
})
export class RoomSettingsComponent {
  /**
   * toSignal subscribes here and unsubscribes when the component is destroyed. Until the first
   * emission the signal holds undefined.
   */
  private readonly isUpdatingZone = toSignal(inject(ZoneFacade).isUpdatingZone$);
  private readonly isUpdatingRoom = toSignal(inject(RoomsAndDevicesFacade).isUpdating$);

  protected readonly current = inject(CurrentRoom);
  protected readonly listPath = inject(NavigationHelper).roomsAndDevicesSettingsPath();
  /**
   * One running update is enough to make the page busy: zone false and room true gives true.
   * Undefined from a stream that has not emitted yet counts as not loading.
   */
  protected readonly isLoading = computed(() => this.isUpdatingZone() || this.isUpdatingRoom());
}
