/*
 * Shows the app's version, styled by the latest event of the offline worker, and turns taps into
 * checks for an update. A click on the host element goes into a subject, and once the taps come
 * fast enough the worker is asked to look. The result of that check is dropped here, because the
 * look follows the worker's own event stream.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Subject, exhaustMap, map } from 'rxjs';
import { UnpublishedFeaturesService } from '../../background/developer-mode/unpublished-features.service';
import { OFFLINE_WORKER } from '../../background/offline-worker/offline-worker';
import { environment } from '../../base/environment';
import { rapidClicks } from './rapid-clicks';

/**
 * An event type that is missing here gives undefined, so the paragraph gets no state class. The
 * up-to-date class has no rule in the styles below and keeps the host's secondary colour.
 */
const STATE_CLASSES: Record<string, string> = {
  NO_NEW_VERSION_DETECTED: 'app-version--up-to-date',
  VERSION_DETECTED: 'app-version--outdated',
  VERSION_READY: 'app-version--update-ready',
  VERSION_INSTALLATION_FAILED: 'app-version--update-failed',
};

/** The logo and the version. Five quick taps look for an update, and eight ask for a developer's code. */
@Component({
  selector: 'app-version',
  template: `
    <img class="kivo" src="assets/images/kivoLogo.svg" alt="" width="58" height="24" />
    <p [class]="stateClasses[versionUpdate()]" i18n>Version {{ appVersion }}</p>
  `,
  styles: `
    :host {
      display: grid;
      gap: 6px;
      justify-items: center;
      align-self: center;
      padding: 8px 24px;
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
      touch-action: manipulation;
      -webkit-user-select: none;
      user-select: none;
    }
    .app-version--outdated {
      color: var(--color-text-primary);
    }
    .app-version--update-ready {
      color: var(--color-success);
    }
    .app-version--update-failed {
      color: var(--color-error);
    }
  `,
  host: { '(click)': 'onVersionClick()' },
})
export class AppVersionComponent {
  private readonly worker = inject(OFFLINE_WORKER);
  private readonly clicks = new Subject<void>();

  protected readonly appVersion = environment.version;
  protected readonly stateClasses = STATE_CLASSES;
  protected readonly versionUpdate = toSignal(this.worker.versionUpdates.pipe(map(({ type }) => type)), {
    initialValue: 'NO_NEW_VERSION_DETECTED',
  });

  constructor() {
    inject(UnpublishedFeaturesService).initializeManualCheatModesActivator(
      inject<ElementRef<HTMLElement>>(ElementRef).nativeElement,
    );
    // While a check is running, exhaustMap ignores further bursts, so checks do not overlap. The
    // catch belongs on the inner promise: an error that reached the outer stream would end it, and
    // later taps would do nothing.
    this.clicks
      .pipe(
        rapidClicks(5, 2000),
        exhaustMap(() => this.worker.checkForUpdate().catch(() => false)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  protected onVersionClick(): void {
    this.clicks.next();
  }
}
