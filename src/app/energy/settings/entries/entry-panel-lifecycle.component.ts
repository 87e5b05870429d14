import { Component, inject, linkedSignal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { injectLeave } from '../../../host/navigation/leave';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';
import { UnsavedEdits } from './unsaved-edits';

/** The panel of a list and its forms. Closing goes back one step, and asks first while a form holds unsaved edits. */
@Component({
  selector: 'app-entry-panel-lifecycle',
  imports: [ConfirmDialogComponent, RouterOutlet],
  providers: [UnsavedEdits],
  template: `
    <ng-template><router-outlet /></ng-template>
    @if (displayExitConfirmationDialog()) {
      <app-confirm-dialog
        i18n-titleText
        titleText="Are you sure you want to exit without saving?"
        i18n-confirmText
        confirmText="Exit"
        (confirmed)="close()"
        (cancelled)="displayExitConfirmationDialog.set(false)"
      />
    }
  `,
})
export class EntryPanelLifecycleComponent extends PanelLifecycleBase {
  private readonly edits = inject(UnsavedEdits);
  private readonly leave = injectLeave();
  /** The question goes when a save that was under way has stored the edits. */
  protected readonly displayExitConfirmationDialog = linkedSignal({
    source: this.edits.hasUnsavedChanges,
    computation: () => false,
  });
  override panelClasses = ['wide-panel'];

  override onPanelCollapseRequest(): void {
    if (this.edits.hasUnsavedChanges()) this.displayExitConfirmationDialog.set(true);
    else this.close();
  }

  protected close(): void {
    this.displayExitConfirmationDialog.set(false);
    this.edits.hasUnsavedChanges.set(false);
    this.leave();
  }
}
