import { Component, input } from '@angular/core';
import { ToggleSwitchComponent } from '../../ui-kit/buttons/toggle-switch.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';

export interface SwitchRow {
  label: string;
  secondary?: string;
  isOn: boolean | undefined;
  disabled?: boolean;
  hidden?: boolean;
  set(isOn: boolean): unknown;
}

/** Rows with one switch each. */
@Component({
  selector: 'app-switch-list',
  imports: [ListComponent, ListItemComponent, ToggleSwitchComponent],
  template: `
    <app-list>
      @for (row of rows(); track row.label) {
        @if (!row.hidden) {
          <app-list-item [disabled]="row.disabled">
            <span primary-text>{{ row.label }}</span>
            <span secondary-text>{{ row.secondary }}</span>
            <app-toggle-switch
              item-data
              [value]="!!row.isOn"
              [disabled]="row.disabled"
              (valueChange)="row.set($event)"
            />
          </app-list-item>
        }
      }
    </app-list>
  `,
  styles: ':host { display: block; container: rows / inline-size; } [secondary-text] { overflow-wrap: anywhere; }',
})
export class SwitchListComponent {
  readonly rows = input.required<readonly SwitchRow[]>();
}
