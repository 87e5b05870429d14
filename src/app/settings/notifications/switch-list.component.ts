/*
 * Draws a list of switches from plain row objects that the parent supplies. It holds no positions
 * itself: a flip calls the row's own set, and the switch follows once the parent passes rows with
 * a new isOn.
 */
import { Component, input } from '@angular/core';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';
import { ListComponent } from '../../ui-kit/lists/list.component';

export interface SwitchRow {
  /**
   * Also the key by which the loop tracks rows, so labels must differ within one list.
   */
  label: string;
  secondary?: string;
  /**
   * Undefined means not known yet and is drawn as off.
   */
  isOn: boolean | undefined;
  disabled?: boolean;
  hidden?: boolean;
  set(isOn: boolean): unknown;
}

/** Rows with one switch each. */
@Component({
  selector: 'app-switch-list',
  imports: [ListComponent, SwitchRowComponent],
  template: `
    <app-list>
      @for (row of rows(); track row.label) {
        @if (!row.hidden) {
          <app-switch-row
            [label]="row.label"
            [secondary]="row.secondary"
            [isOn]="!!row.isOn"
            [disabled]="row.disabled"
            (isOnChange)="row.set($event)"
          />
        }
      }
    </app-list>
  `,
  styles: ':host { display: block; container: rows / inline-size; }',
})
export class SwitchListComponent {
  readonly rows = input.required<readonly SwitchRow[]>();
}
