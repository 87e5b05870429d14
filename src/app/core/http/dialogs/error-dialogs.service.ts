import { DialogConfig, DialogRef } from '@angular/cdk/dialog';
import { ComponentType } from '@angular/cdk/overlay';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { DialogService } from '../../../ui-kit/dialog/dialog.service';
import { failedLoads } from '../handled-failure';
import { ErrorAndRetryModalComponent } from './error-and-retry-modal.component';
import { ErrorModalComponent, ShownError } from './error-modal.component';
import { ErrorOfflineModalComponent } from './error-offline-modal.component';
import { UpdateRequiredDialogComponent } from './update-required-dialog.component';

const READING_MS = 60_000;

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
  readonly afterAllClosed$ = this.dialogs.afterAllClosed$;
  private readonly openErrors = new Map<string, Observable<unknown>>();

  /** An outage fails many requests alike; they share one dialog. Emits when that closes. */
  showError(error: unknown): Observable<unknown> {
    const kind = kindOf(error);
    const open = this.openErrors.get(kind);
    if (open) return open;
    const { closed } = this.open(ErrorModalComponent, error, { width: '600px' });
    this.openErrors.set(kind, closed);
    closed.subscribe(() => this.openErrors.delete(kind));
    return closed;
  }

  /** A burst of failed requests shows one alert. Emits when that closes. */
  showOffline(error: unknown): Observable<unknown> {
    const id = this.offlineErrorModalId;
    return (this.dialogs.getDialogById(id) ?? this.open(ErrorOfflineModalComponent, error, { id })).closed;
  }

  askForRetry(): Observable<string | undefined> {
    return this.dialogs.open<string>(ErrorAndRetryModalComponent, { width: '300px' }).closed;
  }

  showUpdateRequired(): void {
    const id = this.updateRequiredId;
    if (!this.dialogs.getDialogById(id)) this.dialogs.open(UpdateRequiredDialogComponent, { id, disableClose: true });
  }

  /**
   * The message of a failed load goes by itself, since the page says what it lacks. On a panel on the wall nobody would
   * close it, and a new release would wait behind it.
   */
  private open(component: ComponentType<unknown>, error: unknown, config: DialogConfig<unknown, DialogRef>): DialogRef {
    const dialog = this.dialogs.open(component, { data: { error }, ...config });
    if (failedLoads.has(error as object)) setTimeout(() => dialog.close(), READING_MS);
    return dialog;
  }
}
