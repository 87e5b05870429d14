import { Dialog } from '@angular/cdk/dialog';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { DialogService } from '../../../ui-kit/dialog/dialog.service';
import { ErrorAndRetryModalComponent } from './error-and-retry-modal.component';
import { ErrorModalComponent, ShownError } from './error-modal.component';
import { ErrorOfflineModalComponent } from './error-offline-modal.component';
import { UpdateRequiredDialogComponent } from './update-required-dialog.component';

/** The message of a failed request holds its address, which makes no difference to the user. */
function kindOf(error: unknown): string {
  const { status, message, error: body } = (error ?? {}) as ShownError;
  const first = body?.errors?.[0];
  return JSON.stringify([status ?? message, first?.code, first?.title]);
}

/** The dialogs about failed requests. Their code comes after the start, so nothing that starts may import this file. */
@Injectable({ providedIn: 'root' })
export class ErrorDialogsService {
  private readonly offlineErrorModalId = 'offline-error-modal';
  private readonly updateRequiredId = 'update-required';
  private readonly dialogs = inject(DialogService);
  private readonly allDialogs = inject(Dialog);
  readonly afterAllClosed$ = this.dialogs.afterAllClosed$;
  private readonly openErrors = new Map<string, Observable<unknown>>();

  /** An outage fails many requests alike; they share one dialog. Emits when that closes. */
  showError(error: unknown): Observable<unknown> {
    const kind = kindOf(error);
    const open = this.openErrors.get(kind);
    if (open) return open;
    const { closed } = this.dialogs.open(ErrorModalComponent, { data: { error }, width: '600px' });
    this.openErrors.set(kind, closed);
    closed.subscribe(() => this.openErrors.delete(kind));
    return closed;
  }

  /** Closes the dialog or alert that this very error has opened. */
  closeError(error: unknown): void {
    const opened = this.allDialogs.openDialogs.find(
      ({ config }) => (config.data as { error?: unknown })?.error === error,
    );
    opened?.close();
  }

  /** A burst of failed requests shows one alert. */
  showOffline(error: unknown): void {
    const id = this.offlineErrorModalId;
    if (!this.dialogs.getDialogById(id)) this.dialogs.open(ErrorOfflineModalComponent, { id, data: { error } });
  }

  askForRetry(): Observable<string | undefined> {
    return this.dialogs.open<string>(ErrorAndRetryModalComponent, { width: '300px' }).closed;
  }

  showUpdateRequired(): void {
    const id = this.updateRequiredId;
    if (!this.dialogs.getDialogById(id)) this.dialogs.open(UpdateRequiredDialogComponent, { id, disableClose: true });
  }
}
