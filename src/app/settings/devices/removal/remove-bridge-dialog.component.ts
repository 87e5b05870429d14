/*
 * Asks before a bridge is removed, with a warning about the home's connectivity. Confirming builds
 * the delete request and hands it to the inherited `remove`, which subscribes to it, keeps the
 * dialog busy and goes back to the list on success. Cancelling only emits `canceled`, so the
 * parent has to close the dialog.
 */
import { Component, inject, input } from '@angular/core';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { InstallationWendoService } from './installation-wendo.service';
import { RemovalDialog } from './removal-dialog';

@Component({
  selector: 'app-remove-bridge-dialog',
  imports: [ConfirmDialogComponent, ExternalLinkDirective],
  template: `
    <app-confirm-dialog
      destructive
      advisesCancel
      i18n-titleText
      titleText="Remove Bridge"
      i18n-confirmText
      confirmText="Remove"
      [busy]="isLoading()"
      (confirmed)="remove(installation.removeDevice(serialNumber()))"
      (cancelled)="canceled.emit()"
    >
      <p i18n>
        Removing this device may affect your home’s connectivity. See our
        <a appExternalLink helpCenterArticle="removeBridgeHelp">Help Centre Article</a> for more information on device
        removal.
      </p>
    </app-confirm-dialog>
  `,
  providers: [InstallationWendoService],
})
export class RemoveBridgeDialogComponent extends RemovalDialog {
  readonly serialNumber = input.required<string>();

  /**
   * `InstallationWendoService` has no `providedIn`, so this relies on the `providers` entry above.
   */
  protected readonly installation = inject(InstallationWendoService);
}
