/*
 * Lets the user pick the heating circuit of a classic room, or none. The current circuit comes
 * from the room's zone settings and is wrapped in a server value, which shows the choice and
 * passes it to `setZoneController`. When the backend has accepted it, the zone store is refreshed
 * with the new control. The options are built from the home's circuits, with the zones supplying
 * the driver's device type for the icon.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { tap } from 'rxjs';
import { serverValue } from '../../../base/server-value';
import { HeatingCircuit } from '../../../core/home/home';
import { HomeFacade } from '../../../core/home/home.facade';
import { HomeService } from '../../../core/home/home.service';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { Choice, ChoiceListComponent } from '../../../ui-kit/lists/choice-list.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { deviceOutline } from '../device-outline';
import { CurrentRoom } from '../room/current-room.service';

/** A classic room belongs to one heating circuit or to none. The circuit's driver is its zone controller. */
@Component({
  selector: 'app-zone-controller-assignment',
  imports: [ChoiceListComponent, SettingsPageComponent],
  template: `
    <app-settings-page [titleText]="title" [backTo]="room.path()" [loading]="circuit.busy()">
      <section class="settings-section">
        <app-choice-list
          [label]="title"
          [options]="options()"
          [selected]="circuit.shown()"
          (choose)="circuit.choose($event)"
        />
        @if (zoneHasCircuitDriver()) {
          <p class="settings-hint" i18n>A device in this room is a Zone Controller, so no other one can be selected.</p>
        }
      </section>
    </app-settings-page>
  `,
})
export class ZoneControllerAssignmentComponent {
  private readonly zoneFacade = inject(ZoneFacade);
  private readonly homeService = inject(HomeService);
  /**
   * requireSync makes toSignal throw unless `zones$` emits at once on subscription. In return the
   * signal is never undefined, and `toChoice` can use it directly.
   */
  private readonly zones = toSignal(this.zoneFacade.zones$, { requireSync: true });
  private readonly heatingCircuits = toSignal(inject(HomeFacade).heatingCircuits$);
  /**
   * Until the circuits have arrived this is empty, and the page offers only the entry without a
   * controller.
   */
  private readonly circuits = computed(() => this.heatingCircuits() ?? []);

  protected readonly title = $localize`Select Zone Controller`;
  protected readonly room = inject(CurrentRoom);
  /** The number of the room's heating circuit. */
  protected readonly circuit = serverValue(
    () => this.room.zoneSettings()?.zoneControl?.heatingCircuit ?? null,
    (number) => this.setZoneController(number),
    { reload: () => this.zoneFacade.loadZoneControl(this.room.id()) },
  );
  /**
   * A driver among the room's own devices locks the choice. While the zone is unknown the inner
   * test gives undefined, which counts as no match.
   */
  protected readonly zoneHasCircuitDriver = computed(() =>
    this.circuits().some(({ driverSerialNo }) =>
      this.room.zone()?.devices.some(({ serialNo }) => serialNo === driverSerialNo),
    ),
  );
  /**
   * The entry with null comes after the circuits. It appears as selected when the room has no
   * circuit, since `circuit` falls back to null as well. The lock is put on the finished list, so
   * it covers this entry too.
   */
  protected readonly options = computed((): Choice<number | null>[] =>
    [
      ...this.circuits().map((circuit) => this.toChoice(circuit)),
      { value: null, label: $localize`No Zone Controller`, secondary: $localize`The room acts independently` },
    ].map((choice) => ({ ...choice, disabled: this.zoneHasCircuitDriver() })),
  );

  private toChoice({ number, driverSerialNo, driverShortSerialNo }: HeatingCircuit): Choice<number> {
    // The devices of all zones are searched, as the driver may be in a different room from this
    // one.
    const devices = this.zones().flatMap((zone) => zone.devices);
    const driver = devices.find(({ serialNo }) => serialNo === driverSerialNo);
    // If the driver is in no zone, the first two characters of its serial number take the place of
    // the type: 'AB123' gives 'AB'. The label likewise falls back from the short serial number to
    // the full one.
    return {
      value: number,
      label: driverShortSerialNo ?? driverSerialNo,
      secondary: $localize`Heating zone ${number}`,
      icon: deviceOutline(driver?.deviceType ?? driverSerialNo.slice(0, 2)),
      sprite: 'deviceIcons',
    };
  }

  /** The store puts the circuit's driver into the room's entry. */
  private setZoneController(heatingCircuit: number | null) {
    // The id and the control are taken before the request starts, so the answer is stored for the
    // room it was sent for.
    const zoneId = this.room.id();
    // The order of the parts matters. A stored type replaces the default 'HEATING', and the new
    // circuit comes last to replace the stored one: circuit 1 stored and 2 chosen gives 2.
    const control = { type: 'HEATING' as const, ...this.room.zoneSettings()?.zoneControl, heatingCircuit };
    // The tap runs on success only, so a refused change leaves the store as it was.
    return this.homeService
      .updateZoneControlHeatingCircuit(zoneId, heatingCircuit)
      .pipe(tap(() => this.zoneFacade.refreshZoneControl(zoneId, control)));
  }
}
