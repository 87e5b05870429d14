/*
 * Feeds the shared offset page from the shown device and hands it the function that saves. Until a
 * device is there, the page gets undefined for both values.
 */
import { Component, computed, inject } from '@angular/core';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { onlyForDevices } from '../page/only-for-devices';
import { ShownDevice } from '../page/shown-device.service';
import { OffsetPageComponent } from './offset-page.component';

/** The offset of a Lumo device. */
@Component({
  selector: 'app-device-temperature-offset-selection',
  imports: [OffsetPageComponent],
  template: `<app-offset-page [offset]="device()?.temperatureOffset" [temperature]="temperature()" [save]="save" />`,
  host: { class: 'page-frame' },
})
export class DeviceTemperatureOffsetSelectionComponent {
  private readonly facade = inject(RoomsAndDevicesFacade);

  protected readonly device = inject(ShownDevice).device;
  /**
   * The page expects a temperature that includes the offset: 20.5 as measured with an offset of -1
   * gives 19.5. A missing offset counts as 0.
   */
  protected readonly temperature = computed(() => {
    const { temperatureAsMeasured, temperatureOffset } = this.device() ?? {};
    return typeof temperatureAsMeasured === 'number' ? temperatureAsMeasured + (temperatureOffset ?? 0) : undefined;
  });
  protected readonly save = (offset: number) =>
    this.facade.updateTemperatureOffset(this.device()!.serialNumber, offset);

  constructor() {
    // Tests the type and not the truthiness, because an offset of 0 is valid and must keep the
    // page open.
    onlyForDevices(({ temperatureOffset }) => typeof temperatureOffset === 'number');
  }
}
