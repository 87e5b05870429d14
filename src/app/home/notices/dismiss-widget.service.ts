import { Injectable, inject } from '@angular/core';
import { Observable, defer, map } from 'rxjs';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';

/** Remembers for each home and account which tiles the user no longer wants to see. */
@Injectable({ providedIn: 'root' })
export class DismissWidgetService {
  private readonly storage = inject(PersistedStorageService);

  static createPersistedStorageKey(widgetName: string): string {
    return `${widgetName}Dismissed`;
  }

  isDismissed(widgetName: string): Observable<boolean> {
    return defer(() => this.storage.getItem(DismissWidgetService.createPersistedStorageKey(widgetName))).pipe(
      map((dismissedAt) => !!dismissedAt),
    );
  }

  dismissWidget(widgetName: string): void {
    this.storage.setItem(DismissWidgetService.createPersistedStorageKey(widgetName), new Date().toISOString());
  }
}
