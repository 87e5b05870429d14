/*
 * Draws one menu entry and runs its open() on a press, with a flag that marks the time until it
 * has finished.
 */
import { Component, computed, input, isSignal, signal } from '@angular/core';
import { SettingsMenuRow } from '../../core/settings-slots/settings-slots';
import { NewBadgeComponent } from '../../ui-kit/buttons/new-badge.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';

/** One row of the settings menu. */
@Component({
  selector: 'app-settings-menu-item',
  imports: [ListItemComponent, NewBadgeComponent, SvgSymbolDirective],
  templateUrl: './settings-menu-item.component.html',
  styleUrls: ['../../ui-kit/lists/row-divider.css', './settings-menu-item.component.css'],
  host: { '[class.settings-menu-item--active]': 'isActive()' },
})
export class SettingsMenuItemComponent {
  readonly entry = input.required<SettingsMenuRow>();
  readonly isActive = input(false);

  protected readonly isOpening = signal(false);
  /**
   * A label may be a plain text or a signal. Reading the signal inside computed() makes the row
   * follow its changes.
   */
  protected readonly label = computed(() => {
    const { label } = this.entry();
    return isSignal(label) ? label() : label;
  });

  protected async open(): Promise<void> {
    // Ignores further presses while the entry is still opening.
    if (this.isOpening()) return;
    this.isOpening.set(true);
    try {
      await this.entry().open();
    } finally {
      // Runs after a failure too, so the row can be pressed again; the error itself goes on to the
      // caller.
      this.isOpening.set(false);
    }
  }
}
