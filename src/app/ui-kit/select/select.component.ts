import { Component, computed, contentChildren, input } from '@angular/core';
import { RadiocheckComponent } from '../buttons/radiocheck.component';
import { DropDownListItemComponent } from './drop-down-list-item.component';
import { DropDownListTriggerDirective } from './drop-down-list-trigger.directive';
import { DropDownListComponent } from './drop-down-list.component';
import { OptionComponent } from './option.component';
import { ValueControl } from './value-control';

/** Shows the chosen option on a button and offers all of them in a list. The options themselves are never on the page. */
@Component({
  selector: 'app-select',
  imports: [DropDownListComponent, DropDownListItemComponent, DropDownListTriggerDirective, RadiocheckComponent],
  templateUrl: './select.component.html',
  styleUrl: './select.component.css',
})
export class SelectComponent<T = unknown> extends ValueControl<T> {
  /** What screen readers call the control, before its value. */
  readonly label = input<string>();
  protected readonly options = contentChildren<OptionComponent<T>>(OptionComponent);
  readonly selectedOption = computed(() => this.options().find((option) => option.value() === this.value()));
}
