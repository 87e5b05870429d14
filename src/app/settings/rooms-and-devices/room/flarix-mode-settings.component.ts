import { Component, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { ToggleSwitchComponent } from '../../../ui-kit/buttons/toggle-switch.component';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';

@Component({
  selector: 'app-flarix-mode-settings',
  imports: [ListComponent, ListItemComponent, ToggleSwitchComponent],
  template: `
    <app-list>
      <app-list-item>
        <span primary-text i18n>Flarix Mode</span>
        <app-toggle-switch
          item-data
          [value]="isOn()"
          [disabled]="isUpdating()"
          (valueChange)="onFlarixModeChange(!!$event)"
        />
      </app-list-item>
    </app-list>
    <p class="settings-hint" i18n>
      Your kivo⁠° device shows an animation when settings are changed via Manual Control.
    </p>
  `,
  host: { class: 'settings-section' },
})
export class FlarixModeSettingsComponent {
  private readonly zones = inject(ZoneFacade);

  readonly roomId = input.required<number>();
  readonly flarixModeEnabled = input.required<boolean>();

  protected readonly isUpdating = toSignal(this.zones.isUpdatingZone$, { requireSync: true });
  /** The switch keeps the user's choice while it is being saved, and then shows what is stored. */
  protected readonly isOn = linkedSignal<{ stored: boolean; isUpdating: boolean }, boolean>({
    source: () => ({ stored: this.flarixModeEnabled(), isUpdating: this.isUpdating() }),
    computation: ({ stored, isUpdating }, previous) => (isUpdating && previous ? previous.value : stored),
  });

  protected onFlarixModeChange(enabled: boolean): void {
    this.isOn.set(enabled);
    this.zones.updateFlarixMode(this.roomId(), enabled);
  }
}
