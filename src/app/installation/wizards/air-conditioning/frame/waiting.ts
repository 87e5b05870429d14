import { Component, DestroyRef, Signal, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Observable, finalize, map, tap, timer } from 'rxjs';
import { poll } from '../../../../base/poll';
import { StepNoticeComponent } from '../../shared/step-notice.component';

const FAILURES_UNTIL_NOTICE = 3;

/**
 * The polls of one screen, which end with it. They go on after a failure, because the phone often loses its network for
 * a moment while a device is set up. A field initialiser.
 */
export class StepPoll {
  private readonly screen = inject(DestroyRef);
  private readonly failures = signal(0);

  readonly isUnreachable = computed(() => this.failures() >= FAILURES_UNTIL_NOTICE);

  run<T>(request: () => Observable<T>, every: number, until?: (answer: T) => boolean): Observable<T> {
    const counted = () =>
      request().pipe(
        tap({ next: () => this.failures.set(0), error: () => this.failures.update((count) => count + 1) }),
      );
    return poll(counted, { every, onError: 'continue', until }).pipe(
      finalize(() => this.failures.set(0)),
      takeUntilDestroyed(this.screen),
    );
  }
}

/** Turns true once the screen has been open for this long. A field initialiser. */
export const openFor = (ms: number): Signal<boolean> =>
  toSignal(timer(ms).pipe(map(() => true)), { initialValue: false });

/** Says why a wait makes no progress while its poll keeps failing. */
@Component({
  selector: 'app-unreachable-notice',
  imports: [StepNoticeComponent],
  template: `
    @if (poll().isUnreachable()) {
      <app-step-notice type="warning" i18n
        >The server does not answer. Check your phone’s connection while we keep trying.</app-step-notice
      >
    }
  `,
})
export class UnreachableNoticeComponent {
  readonly poll = input.required<StepPoll>();
}
