import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, map } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { SkillsFacade } from '../../core/skills/skills.facade';

/** Remembers that the user has gone to a screen of the phone on which the subscription can change. */
@Injectable({ providedIn: 'root' })
export class SorvoPaywallHelperService {
  private readonly isWebView = inject(IS_WEBVIEW);
  private isWaitingForPaywallClosed = false;

  /** True when the user comes back from there. */
  readonly triggerRefresh$ = inject(AppHiddenStatusService).isAppHidden$.pipe(
    map((isHidden) => this.isWebView && !isHidden && this.isWaitingForPaywallClosed),
  );

  triggerZvRefreshAfterPaywallClosed(waiting: boolean): void {
    this.isWaitingForPaywallClosed = waiting;
  }
}

/** Loads the skills once at each such return, for as long as the caller lives. For injection contexts. */
export function reloadSkillsAfterPaywall(): void {
  const helper = inject(SorvoPaywallHelperService);
  const skills = inject(SkillsFacade);
  helper.triggerRefresh$.pipe(filter(Boolean), takeUntilDestroyed()).subscribe(() => {
    skills.load();
    helper.triggerZvRefreshAfterPaywallClosed(false);
  });
}
