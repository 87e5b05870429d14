/*
 * Checks that a fullscreen message neither appears nor is reported as opened until the dialog
 * service says that all dialogs are closed. The subject takes the place of that signal, so the
 * test decides when it comes.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { DialogService } from '../../ui-kit/dialog/dialog.service';
import { IterableFullscreenOverlayComponent } from './iterable-fullscreen.component';
import { IterableStore } from './iterable.store';

it('waits until the user is done with a dialog', () => {
  const afterAllClosed$ = new Subject<void>();
  const trackInAppOpen = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: DialogService, useValue: { afterAllClosed$ } },
      { provide: IterableStore, useValue: { trackInAppOpen } },
    ],
  });
  const message = TestBed.createComponent(IterableFullscreenOverlayComponent);
  message.componentRef.setInput('message', { messageId: 'm', content: { html: '' } });
  // The first render also registers the wait for afterAllClosed$, so it has to come before the
  // subject emits.
  message.detectChanges();
  const dialog = () => document.querySelector('[role="dialog"]');
  expect([dialog(), trackInAppOpen.mock.calls.length]).toEqual([null, 0]);
  afterAllClosed$.next();
  expect([!!dialog(), trackInAppOpen.mock.calls.length]).toEqual([true, 1]);
});
