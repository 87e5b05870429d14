/*
 * Shows which device measures a room's temperature and the offset applied to it, with links to the
 * pages that change them. Both values come from the zone settings that the parent passes in, and
 * CurrentRoom opens the pages. The row for the measuring device is left out for air-conditioning
 * rooms and leads further only if the settings allow a change.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ZoneSettings, ZoneType } from '../../../core/zones/zone';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { exactDegreesText } from '../../devices/offset/exact-degrees-text';
import { CurrentRoom } from './current-room.service';

@Component({
  selector: 'app-measurements-settings',
  imports: [ExternalLinkDirective, ListComponent, ListItemComponent],
  template: `
    <h2 class="settings-header" i18n>Measurements</h2>
    <app-list>
      @if (roomType() !== 'AIR_CONDITIONING') {
        <app-list-item
          [role]="isChangeable() ? 'button' : null"
          [interactive]="isChangeable()"
          [arrow]="isChangeable()"
          (click)="goToMeasuringDeviceSelection()"
        >
          <span primary-text i18n>Measuring Device</span>
          <span item-data class="serial">{{ measurements()?.measuringDevice?.shortSerialNo }}</span>
        </app-list-item>
      }
      <app-list-item interactive arrow (click)="room.open('temperature-offset-selection')">
        <span primary-text i18n>Temperature Offset</span>
        <span item-data>{{ offsetText() }}</span>
      </app-list-item>
    </app-list>
    <p class="settings-hint" i18n>
      Use the temperature offset to adjust the measured temperature.
      <a appExternalLink helpCenterArticle="airComfortBasicQNLMessageLearnMore">Learn more</a>
    </p>
  `,
  styles: '.serial { overflow-wrap: normal; }',
  host: { class: 'settings-section' },
})
export class MeasurementsSettingsComponent {
  readonly roomType = input.required<ZoneType>();
  readonly zoneSettings = input.required<ZoneSettings>();

  protected readonly room = inject(CurrentRoom);
  /**
   * The settings may lack measurements, so everything derived from them has to cope with
   * undefined.
   */
  protected readonly measurements = computed(() => this.zoneSettings().measurements);
  /**
   * A missing flag counts as not changeable. The row then still shows the short serial number, but
   * has no button role and no arrow.
   */
  protected readonly isChangeable = computed(() => !!this.measurements()?.measuringDeviceChangeable);
  protected readonly offsetText = computed(() => exactDegreesText(this.measurements()?.temperatureOffset));

  protected goToMeasuringDeviceSelection(): void {
    // The template binds the click in either case, so without this check a row that looks like
    // plain text would still open the page.
    if (this.isChangeable()) this.room.open('measuring-device-selection');
  }
}
