/*
 * Lists the given options as buttons in a bottom panel. The option with the role 'cancel' closes
 * the panel, and a handler on it would not be called; any other option runs its handler and leaves
 * the panel as it is. Options without a role look secondary, and roles other than 'cancel' are
 * used directly as the button style.
 */
import { Component, inject, input, output } from '@angular/core';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { PanelBottomOverlayComponent } from '../../ui-kit/panel/panel-bottom-overlay.component';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';
import { MoreOption } from './self-fix-flow.service';

/** The menu of a step in the phone app. */
@Component({
  selector: 'app-self-fix-flow-bottom-sheet-more-options',
  imports: [ButtonComponent, PanelBottomOverlayComponent],
  template: `
    <app-panel-bottom-overlay
      #sheet
      i18n-titleText
      titleText="More options"
      [isLoading]="flow.isWaiting()"
      (closed)="closed.emit()"
    >
      <div class="options">
        @for (option of options(); track option.text) {
          <button
            type="button"
            [kivoButton]="option.role === 'cancel' ? 'tertiary' : (option.role ?? 'secondary')"
            (click)="option.role === 'cancel' ? sheet.close() : option.handler?.()"
          >
            {{ option.text }}
          </button>
        }
      </div>
    </app-panel-bottom-overlay>
  `,
  styles: '.options { display: grid; gap: 8px; margin-top: 8px; }',
})
export class MoreOptionsSheetComponent {
  protected readonly flow = inject(IncidentDetectionSelfFixService);

  /**
   * The texts must differ from each other, since the list is tracked by them.
   */
  readonly options = input.required<readonly MoreOption[]>();
  readonly closed = output();
}
