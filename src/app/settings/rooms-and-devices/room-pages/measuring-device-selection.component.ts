/*
 * Offers the room's devices that can measure the inside temperature and saves the chosen one as
 * the measuring device. The zone supplies the candidates, while the zone settings say which of
 * them measures now. The list works with full serial numbers and the settings with short ones, so
 * the class translates in both directions. After a successful save the zone state is loaded again.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { deviceDisplayName } from '../../../core/devices/device-models';
import { ZoneDevice } from '../../../core/zones/zone';
import { ZoneStateFacade } from '../../../core/zones/zone-state.facade';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { Choice, ChoiceListComponent } from '../../../ui-kit/lists/choice-list.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { deviceBlinker } from '../../devices/device-blinker';
import { deviceOutline } from '../device-outline';
import { CurrentRoom } from '../room/current-room.service';

/**
 * A device without characteristics counts as one that cannot measure and is left out of the list.
 */
const measures = ({ characteristics }: ZoneDevice): boolean =>
  !!characteristics?.capabilities.includes('INSIDE_TEMPERATURE_MEASUREMENT');

/** Which device tells the temperature of a classic room. */
@Component({
  selector: 'app-measuring-device-selection',
  imports: [ButtonComponent, ChoiceListComponent, SettingsPageComponent],
  template: `
    <app-settings-page [titleText]="title" [loading]="isUpdating()">
      <section class="settings-section">
        <app-choice-list
          [label]="title"
          [options]="options()"
          [selected]="selected()"
          [disabled]="isUpdating()"
          (choose)="saveMeasuringDevice($event)"
        >
          <ng-template #trailing let-serialNo>
            @if (!blinker.blinking(serialNo)) {
              <button
                type="button"
                kivoButton="tertiary"
                i18n
                [attr.aria-label]="blinkLabel(serialNo)"
                (click)="blinker.blink(serialNo)"
              >
                Blink
              </button>
            }
          </ng-template>
        </app-choice-list>
        <p class="settings-hint" i18n>By clicking “Blink“, the Device Says “HI“ on the Display.</p>
      </section>
    </app-settings-page>
  `,
  styles: 'button.c-btn { width: auto; min-width: 0; min-height: 40px; padding-inline: 8px; white-space: nowrap; }',
})
export class MeasuringDeviceSelectionComponent {
  private readonly zones = inject(ZoneFacade);
  private readonly zoneStates = inject(ZoneStateFacade);
  private readonly room = inject(CurrentRoom);
  /**
   * Empty until the zone is known, so the page first shows a list without options.
   */
  private readonly devices = computed(() => this.room.zone()?.devices.filter(measures) ?? []);

  protected readonly title = $localize`Measuring Device`;
  protected readonly blinkLabel = (serialNo: string) => $localize`Blink ${serialNo}`;
  protected readonly blinker = deviceBlinker();
  /**
   * With requireSync the signal has a value from the start and is never undefined, but the stream
   * must emit as soon as it is subscribed to, or creating the page throws.
   */
  protected readonly isUpdating = toSignal(this.zones.isUpdatingZone$, { requireSync: true });
  /**
   * Finds the list entry for the stored short number: if the settings name the short number of the
   * second device, that device's full serialNo is selected. Without a match nothing is selected.
   */
  protected readonly selected = computed(() => {
    const measuring = this.room.zoneSettings()?.measurements?.measuringDevice?.shortSerialNo;
    return this.devices().find(({ shortSerialNo }) => shortSerialNo === measuring)?.serialNo;
  });
  /**
   * Reading the blinker in here makes the labels follow it: while a device blinks, its label gives
   * way to the notice, and the template hides its button.
   */
  protected readonly options = computed(() =>
    this.devices().map(({ serialNo, shortSerialNo, deviceType }): Choice<string> => ({
      value: serialNo,
      label: this.blinker.blinking(serialNo) ? $localize`Says “HI” now` : deviceDisplayName(deviceType),
      secondary: shortSerialNo ?? serialNo,
      icon: deviceOutline(deviceType),
      sprite: 'deviceIcons',
    })),
  );

  /** The change goes on when the page is left. The backend knows the room's devices by their short numbers. */
  protected saveMeasuringDevice(serialNo: string): void {
    // Kept before the request starts, so that the reload afterwards concerns the room that was
    // changed, whatever the address names by then.
    const zoneId = this.room.id();
    // A device without a short number is sent with its full one, the same fallback that the list
    // shows as secondary text.
    const shortSerialNo = this.devices().find((device) => device.serialNo === serialNo)?.shortSerialNo ?? serialNo;
    this.zones.updateMeasuringDevice(zoneId, shortSerialNo).subscribe({
      // Runs only when the update completes. After an error the state is not loaded again, and the
      // empty handler keeps RxJS from reporting the error as unhandled.
      complete: () => this.zoneStates.loadZoneState(zoneId),
      error: () => undefined,
    });
  }
}
