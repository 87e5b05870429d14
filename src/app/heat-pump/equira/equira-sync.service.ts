import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { defaultIfEmpty } from 'rxjs';
import { TRIGGER_RELOAD_EQUIRA_HP_KEY, WebViewSyncService } from '../../background/web-view-life/web-view-sync.service';
import { EquiraHpService } from '../../core/equira/equira-hp.service';

/** Once it is injected, what one web view of the phone app saves is loaded by the home web view when that shows again. */
@Injectable({ providedIn: 'root' })
export class EquiraSyncService {
  constructor() {
    const equiraHpService = inject(EquiraHpService);
    const sync = inject(WebViewSyncService);
    // The rooms are loaded after each value, and should be so after a failure too.
    const reload = () => equiraHpService.updateState().pipe(defaultIfEmpty(null));
    sync.registerReloadHandlerIfWebView(TRIGGER_RELOAD_EQUIRA_HP_KEY, reload);
    equiraHpService.changed$
      .pipe(takeUntilDestroyed())
      .subscribe(() => sync.triggerReloadIfWebView(TRIGGER_RELOAD_EQUIRA_HP_KEY));
  }
}
