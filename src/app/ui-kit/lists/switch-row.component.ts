import { Component, booleanAttribute, input, output } from '@angular/core';
import { ToggleSwitchComponent } from '../buttons/toggle-switch.component';
import { ListItemComponent } from './list-item.component';

/** A row of a list with its switch, which Enter flips as well. It shows `isOn` and nothing else. */
@Component({
  selector: 'app-switch-row',
  imports: [ListItemComponent, ToggleSwitchComponent],
  template: `
    <app-list-item interactive (keydown.enter)="disabled() || isOnChange.emit(!isOn())">
      <ng-content select="[icon]" ngProjectAs="[icon]" />
      <span primary-text>{{ label() }}</span>
      <span secondary-text>{{ secondary() }}</span>
      <app-toggle-switch item-data [value]="isOn()" [disabled]="disabled()" (valueChange)="isOnChange.emit($event)" />
    </app-list-item>
  `,
  styles: '[secondary-text] { overflow-wrap: anywhere; }',
  styleUrl: './row-divider.css',
})
export class SwitchRowComponent {
  readonly label = input.required<string>();
  readonly secondary = input<string>();
  readonly isOn = input.required<boolean>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly isOnChange = output<boolean>();
}
