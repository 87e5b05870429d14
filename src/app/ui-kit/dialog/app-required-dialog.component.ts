import { DialogRef } from '@angular/cdk/dialog';
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, output } from '@angular/core';
import { DIALOG_V2_SLOTS } from './dialog-v2-slots';
import { DialogV2Component } from './dialog-v2.component';
import { StoreLinksComponent } from './store-links.component';

/** Says that a feature is only in the phone app. Stands in a template or is opened through `DialogService`. */
@Component({
  selector: 'app-required-dialog',
  imports: [NgTemplateOutlet, DialogV2Component, ...DIALOG_V2_SLOTS, StoreLinksComponent],
  templateUrl: './app-required-dialog.component.html',
})
export class AppRequiredDialogComponent {
  protected readonly dialogRef = inject(DialogRef, { optional: true });
  readonly closed = output();

  close(): void {
    this.closed.emit();
    this.dialogRef?.close();
  }
}
