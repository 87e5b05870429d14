/*
 * Shows one switch for the Flarix Mode of a room and sends a change to the zone facade. The parent
 * supplies the room and the stored state, and serverValue connects that state with the update
 * request. The switch is disabled while a zone update runs.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { serverValue } from '../../../base/server-value';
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
        [isOn]="isOn.shown()"
        [disabled]="isUpdating()"
        (isOnChange)="isOn.choose($event)"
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
  /**
   * Gets the input signal itself, not its value, as a required input cannot be read before it is
   * bound. The callback reads roomId only when it is called, for the same reason.
   */
  protected readonly isOn = serverValue(this.flarixModeEnabled, (enabled) =>
    this.zones.updateFlarixMode(this.roomId(), enabled),
  );
}
