import { Component, input } from '@angular/core';
import { CatalogueSystem } from '../data/catalogue-system';
import { SystemInfoComponent } from '../selection/system-cards';

@Component({
  selector: 'app-selected-devices',
  imports: [SystemInfoComponent],
  template: `
    @if (boiler()) {
      <h3 i18n>Selected devices</h3>
    }
    @for (selected of [system(), boiler()]; track $index) {
      @if (selected) {
        <app-system-info [system]="selected" />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
    app-system-info:first-child {
      margin-top: 24px;
    }
  `,
})
export class SelectedDevicesComponent {
  readonly system = input<CatalogueSystem | null>();
  readonly boiler = input<CatalogueSystem | null>();
}
