/*
 * Shows how long manual control started on a device lasts in this room, and leads to the page
 * where that can be changed. The termination comes from the parent, while CurrentRoom supplies the
 * navigation.
 */
import { Component, computed, inject, input } from '@angular/core';
import { OverlayTermination } from '../../../core/zones/zone';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { CurrentRoom } from './current-room.service';
import { TERMINATION_LABELS } from './termination-labels';

@Component({
  selector: 'app-manual-control-settings',
  imports: [ListComponent, ListItemComponent, SvgSymbolDirective],
  template: `
    <app-list>
      <app-list-item interactive arrow (click)="room.open('manual-control-selection')">
        <svg icon appSvgSymbol="manual-overlay-stroke" aria-hidden="true"></svg>
        <span primary-text i18n>Manual Control on kivo⁠° device</span>
        <span secondary-text>{{ terminationLabel() }}</span>
      </app-list-item>
    </app-list>
    <p class="settings-hint" i18n>
      Changing settings on the kivo⁠° device starts Manual Control. Choose how long it should stay active.
    </p>
  `,
  host: { class: 'settings-section' },
})
export class ManualControlSettingsComponent {
  /**
   * Optional: without a termination the row still opens the selection page but shows no label.
   */
  readonly deviceManualControlTermination = input<OverlayTermination>();

  /**
   * CurrentRoom is not provided in root, so this component works only below an injector that
   * provides it.
   */
  protected readonly room = inject(CurrentRoom);
  protected readonly terminationLabel = computed(() => {
    const type = this.deviceManualControlTermination()?.type;
    // The check for a missing type comes first, so the label table is only read with a real key.
    return type && TERMINATION_LABELS[type];
  });
}
