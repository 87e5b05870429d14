import { Injectable, inject } from '@angular/core';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';

/** Leaves out records that cannot be read, so that the rest of the home still shows. Each problem is reported once. */
@Injectable({ providedIn: 'root' })
export class RecordReader {
  private readonly reporting = inject(KibanaReportingService);
  private readonly reported = new Set<string>();

  readEach<T extends object, R>(what: string, records: readonly T[] | null | undefined, read: (record: T) => R): R[] {
    return (records ?? []).flatMap((record) => {
      try {
        return [read(record)];
      } catch (error) {
        const id = 'id' in (record ?? {}) ? String((record as { id: unknown }).id) : 'without id';
        this.reportOnce(`Unreadable ${what} ${id}: ${(error as Error).message}`);
        return [];
      }
    });
  }

  reportOnce(problem: string): void {
    if (this.reported.has(problem)) return;
    this.reported.add(problem);
    this.reporting.reportAsWarning(problem);
  }
}
