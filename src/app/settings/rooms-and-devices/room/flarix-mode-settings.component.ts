import { Component, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';

@Component({
  selector: 'app-flarix-mode-settings',
  imports: [ListComponent, SwitchRowComponent],
  template: `
    <app-list>
      <app-switch-row
        i18n-label
        label="Flarix Mode"
        [isOn]="isOn()"
        [disabled]="isUpdating()"
        (isOnChange)="onFlarixModeChange($event)"
      />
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
