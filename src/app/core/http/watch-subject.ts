import { DestroyRef, inject } from '@angular/core';
import { ErrorModalService } from './error-modal.service';

/**
 * For a page about something that another resident can delete. When a request does not find it, the page looks whether
 * it is still there, and says or shows that it is gone. The error dialog opens only when it is there. A look that fails
 * has opened a dialog of its own. Needs an injection context.
 */
export function watchSubject(isStillThere: () => Promise<boolean>): void {
  const { subjects } = inject(ErrorModalService);
  let running: Promise<boolean> | undefined;
  // Several requests may fail at the same time, and share one look.
  const look = () => (running ??= isStillThere().finally(() => (running = undefined)));
  subjects.push(look);
  inject(DestroyRef).onDestroy(() => subjects.splice(subjects.indexOf(look), 1));
}
