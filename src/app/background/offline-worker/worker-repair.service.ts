/*
 * Reports each unrecoverable state of the offline worker, and for lost icons also looks for a new
 * version and reloads if there is one. Other reasons end with the report.
 */
import { Injectable, inject } from '@angular/core';
import type { UnrecoverableStateEvent } from '@angular/service-worker';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { OFFLINE_WORKER } from './offline-worker';
import { StackRouter } from '../../host/navigation/stack-router.service';

const REPORT_MS = 500;

/** An offline worker that has lost its files says so. Icons that are gone come back with a new version. */
@Injectable({ providedIn: 'root' })
export class WorkerRepairService {
  private readonly worker = inject(OFFLINE_WORKER);
  private readonly reporting = inject(KibanaReportingService);
  private readonly stackRouter = inject(StackRouter);

  initialize(): void {
    this.worker.unrecoverable.subscribe((event) => void this.repair(event));
  }

  private async repair({ type, reason }: UnrecoverableStateEvent): Promise<void> {
    this.reporting.reportAsWarning(`${type}: ${reason}`);
    if (!reason.includes('icons')) return;
    try {
      // True means that a new version was found; without one, a reload would bring no new files,
      // so it is only reported. A rejected check lands in the catch, which keeps it from becoming
      // an unhandled rejection.
      if (await this.worker.checkForUpdate()) {
        this.reporting.reportAsInfo('Reloading app due to unrecoverable icons issue');
        this.stackRouter.reloadAndRestore('UNRECOVERABLE_ICONS', REPORT_MS);
      } else this.reporting.reportAsWarning(`${type}: No update available.`);
    } catch (error) {
      this.reporting.reportAsWarning(`${type}: Error ${String(error)}`);
    }
  }
}
