import { Injectable, inject } from '@angular/core';
import { DialogService } from '../../ui-kit/dialog/dialog.service';
import { UpdateRequiredDialogComponent } from './dialogs/update-required-dialog.component';

@Injectable({ providedIn: 'root' })
export class UpdateRequiredService {
  private readonly id = 'update-required';
  private readonly dialogs = inject(DialogService);

  open(): void {
    if (!this.dialogs.getDialogById(this.id))
      this.dialogs.open(UpdateRequiredDialogComponent, { id: this.id, disableClose: true });
  }
}
