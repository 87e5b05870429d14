import {
  Component,
  Injector,
  afterNextRender,
  booleanAttribute,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { ToggleSwitchComponent } from '../../ui-kit/buttons/toggle-switch.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';

/** A row of a list with its switch, which Enter flips as well. It shows `isOn` and nothing else. */
@Component({
  selector: 'app-switch-row',
  imports: [ListItemComponent, ToggleSwitchComponent],
  template: `
    <app-list-item interactive (keydown.enter)="disabled() || flip(!isOn())">
      <span primary-text>{{ label() }}</span>
      <app-toggle-switch item-data [value]="isOn()" [disabled]="disabled()" (valueChange)="flip(!!$event)" />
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
  readonly isOn = input.required<boolean>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly isOnChange = output<boolean>();

  private readonly injector = inject(Injector);
  private readonly toggle = viewChild.required(ToggleSwitchComponent);

  protected flip(isOn: boolean): void {
    if (isOn === this.isOn()) return;
    this.isOnChange.emit(isOn);
    // A change that is refused before the next drawing never reaches the binding.
    afterNextRender(() => this.toggle().writeValue(this.isOn()), { injector: this.injector });
  }
}
