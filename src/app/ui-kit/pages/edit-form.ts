import { DestroyRef, Signal, computed, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { Observable, ObservableInput, catchError, defer, first, map, of } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { ReapplyOptions, reapplyEdits } from '../../base/reapply-edits';
import { deepEqual } from '../../base/values';
import { injectLeave } from '../../host/navigation/leave';
import { discardChangesText } from '../dialog/discard-changes-text';

export interface EditFormOptions<T, C> extends Pick<ReapplyOptions<T>, 'together'> {
  /** A control or a group, with its validators. */
  control: C;
  /** What is stored. A new value is taken over, but for the fields with unsaved input. */
  source$: Observable<T>;
  /** Whether there is nothing to save. Without it the two must be equal in every field. */
  same?: (typed: T, stored: T) => boolean;
  /** The value as `source$` would give it, where it can be typed in several ways. */
  asStored?: (typed: T) => T;
  /**
   * Stores the form's value. Its first answer tells whether that worked; it tells the user of a failure itself. A record
   * that goes back whole is read again first, and `onto` lays the input over it.
   */
  save: (value: T, onto: (stored: T) => T) => ObservableInput<boolean>;
  /** What follows a success. Without it the phone app leaves the page, and a browser stays. */
  saved?: (value: T) => void;
}

export interface EditForm<T, C> {
  readonly control: C;
  readonly value: Signal<T>;
  readonly pristine: Signal<boolean>;
  readonly busy: Signal<boolean>;
  /** What was sent without success since the last one. Perhaps only the answers were lost, and it is stored. */
  readonly attempts: Signal<readonly T[]>;
  /** The value is changed and valid, and no save is under way. After a failure the old value may be saved, too. */
  readonly canSave: Signal<boolean>;
  save(): void;
  /** For the page's own `canDeactivate`: asks before unsaved input is thrown away. */
  canDeactivate(): boolean;
}

/** The state of a page that edits one stored value and has a button to save it. Call it in an injection context. */
export function editForm<C extends AbstractControl, T = ReturnType<C['getRawValue']>>(
  options: EditFormOptions<NoInfer<T>, C>,
): EditForm<T, C> {
  const { control, source$, same = deepEqual, together, asStored = (typed) => typed } = options;
  const isWebView = inject(IS_WEBVIEW);
  const leave = injectLeave();
  const saved = options.saved ?? (() => isWebView && leave());

  const read = () => ({ value: control.getRawValue() as T, isValid: control.valid });
  const typed = toSignal(control.events.pipe(map(read)), { initialValue: read() });
  const value = computed(() => typed().value);
  const stored = signal(value());
  const busy = signal(false);
  let sent = value();
  const pristine = computed(() => same(value(), stored()));
  const attempts = signal<readonly T[]>([]);
  const canSave = computed(() => !busy() && (!!attempts().length || !pristine()) && typed().isValid);
  const page = inject(DestroyRef);

  const layOver = (next: T, input: T): T => reapplyEdits(input, stored(), next, { together, attempts: attempts() });

  source$.pipe(takeUntilDestroyed()).subscribe((next) => {
    // While a save is under way the source may show the change early and take it back later.
    if (untracked(busy)) return;
    untracked(() => {
      const [isPristine, held] = [pristine() && !attempts().length, value()];
      const shown = isPristine ? next : layOver(next, held);
      stored.set(next);
      if (same(held, shown)) return;
      if (isPristine) control.reset(shown);
      else control.setValue(shown);
    });
  });

  const save = (): void => {
    control.markAllAsTouched();
    if (!canSave()) return;
    sent = value();
    busy.set(true);
    // The request goes on when the page is left.
    defer(() => options.save(sent, (latest) => layOver(latest, sent)))
      .pipe(
        first(),
        catchError(() => of(false)),
      )
      .subscribe((isStored) => {
        busy.set(false);
        attempts.update((earlier) => (isStored ? [] : [...earlier, asStored(sent)]));
        if (!isStored || page.destroyed) return;
        stored.set(sent);
        // What was typed meanwhile still waits to be saved.
        if (pristine()) saved(sent);
      });
  };

  const isBeingSaved = (): boolean => busy() && same(value(), sent);
  const canDeactivate = (): boolean => pristine() || isBeingSaved() || window.confirm(discardChangesText);
  return { control, value, pristine, busy, attempts, canSave, save, canDeactivate };
}
