/*
 * Feeds the shared offset page from two streams of the room: its settings give the measuring
 * device and the offset, its state gives the temperature. Both are looked up by the zone number in
 * the route, and saving needs that number together with the device's serial number.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { isRadiatorThermostat } from '../../../core/devices/device-models';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { ZoneStateFacade } from '../../../core/zones/zone-state.facade';
import { OffsetPageComponent } from './offset-page.component';

/** The offset of the device that measures for a classic room. The room's route has loaded the room's settings. */
@Component({
  selector: 'app-room-temperature-offset-selection',
  imports: [OffsetPageComponent],
  template: `
    <app-offset-page [offset]="offset()" [temperature]="temperature()" [changeTakesLongTime]="isSlow()" [save]="save" />
  `,
  host: { class: 'page-frame' },
})
export class RoomTemperatureOffsetSelectionComponent {
  private readonly zones = inject(ZoneFacade);
  /**
   * The number may belong to a route further up, so the path is searched from the root down. It is
   * read once, when the component is created.
   */
  private readonly zoneId = Number(
    inject(ActivatedRoute).snapshot.pathFromRoot.find(({ params }) => 'zoneId' in params)?.params['zoneId'],
  );
  private readonly settings = toSignal(this.zones.getZoneSettingsById(this.zoneId));
  private readonly state = toSignal(inject(ZoneStateFacade).getZoneStateEntity(this.zoneId));
  private readonly device = computed(() => this.settings()?.measurements?.measuringDevice);

  /** Radiator thermostats save their batteries by asking for news only now and then. */
  protected readonly isSlow = computed(() => isRadiatorThermostat(this.device()?.deviceType ?? ''));
  /**
   * Stays undefined until a measuring device is known, which keeps the picker and the save button
   * hidden. With a device but no stored offset it is 0, so both appear.
   */
  protected readonly offset = computed(() => this.device() && (this.settings()?.measurements?.temperatureOffset ?? 0));
  protected readonly temperature = computed(() => this.state()?.current.sensorDataPoints?.insideTemperature?.value);
  protected readonly save = (offset: number) =>
    this.zones.updateTemperatureOffset(this.zoneId, this.device()!.serialNo, offset);
}
