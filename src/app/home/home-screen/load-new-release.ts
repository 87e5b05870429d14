import { ApplicationRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { exhaustMap, filter, fromEvent, interval, merge, startWith, switchMap, take } from 'rxjs';
import { missingFile$ } from '../../base/lazy';
import { releaseOnServer } from '../../base/release';
import { asText, storedItem } from '../../base/stored-item';
import { StackRouter } from '../../host/navigation/stack-router.service';

const REST_MS = 10_000;

/** One reload brings a release, or files that an older browser no longer asks for. A second would change nothing. */
const loadedFor = storedItem('session', 'missingFileRelease', asText);

/**
 * A part of the home screen that could not be fetched may be gone with its release, and a panel on the wall has nobody who
 * would reload the page. It reloads by itself while nothing lies above the home screen, nobody touches it, and all that
 * was asked is answered.
 */
export function loadNewRelease(): void {
  const application = inject(ApplicationRef);
  const router = inject(StackRouter);
  const touches$ = merge(...['pointerdown', 'pointermove', 'keydown', 'wheel'].map((name) => fromEvent(window, name)));
  missingFile$
    .pipe(
      exhaustMap(() =>
        touches$.pipe(
          startWith(0),
          switchMap(() =>
            interval(REST_MS).pipe(
              switchMap(() => application.whenStable()),
              // What the user types into the frame of the support chat is no event of this page.
              filter(() => !(document.activeElement instanceof HTMLIFrameElement)),
              // The dialog of a required update asks for just this.
              filter(() => !document.querySelector('[aria-modal=true]:not(#update-required)')),
              switchMap(releaseOnServer),
            ),
          ),
          take(1),
        ),
      ),
      filter((release) => !!release && release !== loadedFor.get()),
      takeUntilDestroyed(),
    )
    .subscribe((release) => {
      loadedFor.set(release!);
      router.reloadAndRestore('NEW_RELEASE');
    });
}
