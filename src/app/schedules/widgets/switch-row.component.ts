import { Component, booleanAttribute, input, model } from '@angular/core';
import { ToggleSwitchComponent } from '../../ui-kit/buttons/toggle-switch.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';

/** A row of a list with its switch, which Enter flips as well. */
@Component({
  selector: 'app-switch-row',
  imports: [ListItemComponent, ToggleSwitchComponent],
  template: `
    <app-list-item interactive (keydown.enter)="disabled() || isOn.set(!isOn())">
      <span primary-text>{{ label() }}</span>
      <app-toggle-switch item-data [value]="isOn()" [disabled]="disabled()" (valueChange)="isOn.set(!!$event)" />
    </app-list-item>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    :host(:not(:last-child))::after {
      content: '';
      position: absolute;
      inset: auto 16px 0;
      height: 1px;
      background: var(--color-border);
    }
  `,
})
export class SwitchRowComponent {
  readonly label = input.required<string>();
  readonly isOn = model.required<boolean>();
  readonly disabled = input(false, { transform: booleanAttribute });
}
