/*
 * Shows the hot water setting of the holiday as one row, which a tap turns on or off. The
 * component keeps no value of its own: it reads the store and asks it for the change.
 */
import { Component, inject } from '@angular/core';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { HolidayModeStore } from './holiday-mode.store';

@Component({
  selector: 'app-holiday-mode-hot-water-temperature-selection',
  imports: [ListComponent, ListItemComponent],
  template: `
    <app-list>
      <app-list-item interactive [disabled]="!store.enabled()" (click)="toggle($event)">
        <span primary-text i18n>Hot Water</span>
        <span item-data class="value">{{ store.mode()?.hotWaterSettings?.power === 'ON' ? on : off }}</span>
      </app-list-item>
    </app-list>
  `,
  styleUrl: './value-box.css',
})
export class HolidayModeHotWaterTemperatureSelectionComponent {
  protected readonly store = inject(HolidayModeStore);
  /**
   * "Hot water" is the meaning in Angular's message format. It is part of the message id, so these
   * words can be translated apart from another "On" or "Off".
   */
  protected readonly on = $localize`:Hot water|:On`;
  protected readonly off = $localize`:Hot water|:Off`;

  protected toggle({ detail: taps }: MouseEvent): void {
    // `detail` counts clicks in quick succession. The second click of a double tap has 2 and is
    // dropped, or it would undo the first; a click made with the keyboard has 0 and passes.
    if (this.store.enabled() && taps < 2) this.store.toggleHotWaterPower();
  }
}
