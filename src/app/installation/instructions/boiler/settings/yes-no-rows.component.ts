/*
 * Shows a yes row and a no row and reports the chosen one to the parent, which owns the answer and
 * passes it back in. A click whose detail is above 1, such as the second of a double click, emits
 * nothing.
 */
import { Component, input, output } from '@angular/core';
import { RadiocheckComponent } from '../../../../ui-kit/buttons/radiocheck.component';
import { ListItemComponent } from '../../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../../ui-kit/lists/list.component';

/** The tick marks the stored answer, if there is one. Unlike a radio button, the ticked row can be chosen again. */
@Component({
  selector: 'app-yes-no-rows',
  imports: [ListComponent, ListItemComponent, RadiocheckComponent],
  template: `
    <app-list role="group" [attr.aria-label]="label()" [attr.aria-busy]="busy()">
      @for (row of rows; track row.value) {
        <app-list-item interactive (click)="$event.detail > 1 || choose.emit(row.value)">
          <span primary-text>{{ row.text }}</span>
          <app-radiocheck item-data [checked]="answer() === row.value" />
        </app-list-item>
      }
    </app-list>
  `,
  styleUrl: '../busy.css',
})
export class YesNoRowsComponent {
  readonly label = input.required<string>();
  /**
   * Compared with === in the template, so null and undefined tick neither row, and false ticks the
   * second.
   */
  readonly answer = input<boolean | null>();
  readonly busy = input(false);
  readonly choose = output<boolean>();

  protected readonly rows = [
    { value: true, text: $localize`Yes` },
    { value: false, text: $localize`No` },
  ];
}
