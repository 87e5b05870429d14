import { Component, model } from '@angular/core';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';

/** Whether a block gives way to the away settings. */
@Component({
  selector: 'app-block-geofencing',
  imports: [ListComponent, SwitchRowComponent],
  template: `
    <h2 class="settings-header" i18n>While nobody is at home</h2>
    <app-list [elevationLevel]="1">
      <app-switch-row i18n-label label="Geofencing" [(isOn)]="isOn" />
    </app-list>
    @if (isOn()) {
      <p class="settings-hint" i18n>The away settings take the place of this time block.</p>
    } @else {
      <p class="settings-hint" i18n>This time block applies even when everybody has left.</p>
    }
  `,
  host: { class: 'settings-section' },
})
export class BlockGeofencingComponent {
  readonly isOn = model.required<boolean>();
}
