import { DestroyRef, Signal, computed, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { Observable, ObservableInput, catchError, defer, first, map, of } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { reapplyEdits } from '../../base/reapply-edits';
import { isRecord } from '../../base/values';
import { injectLeave } from '../../host/navigation/leave';
import { discardChangesText } from '../dialog/discard-changes-text';

export interface EditFormOptions<T, C> {
  /** A control or a group, with its validators. */
  control: C;
  /** What is stored. A new value is taken over, but for the fields with unsaved input. */
  source$: Observable<T>;
  /** Whether there is nothing to save. Without it the two must be equal in every field. */
  same?: (typed: T, stored: T) => boolean;
  /** Stores the form's value. Its first answer tells whether that worked; it tells the user of a failure itself. */
  save: (value: T) => ObservableInput<boolean>;
  /** What follows a success. Without it the phone app leaves the page, and a browser stays. */
  saved?: (value: T) => void;
}

export interface EditForm<T, C> {
  readonly control: C;
  readonly value: Signal<T>;
  readonly pristine: Signal<boolean>;
  readonly busy: Signal<boolean>;
  /** The value is changed and valid, and no save is under way. After a failure the old value may be saved, too. */
  readonly canSave: Signal<boolean>;
  save(): void;
  /** For the page's own `canDeactivate`: asks before unsaved input is thrown away. */
  canDeactivate(): boolean;
}

const sameFields = (a: unknown, b: unknown): boolean => {
  if (!a || !b || typeof a !== 'object' || typeof b !== 'object') return a === b;
  return (
    Object.entries(a).every(([key, value]) => sameFields(value, (b as Record<string, unknown>)[key])) &&
    (!Array.isArray(a) || a.length === (b as unknown[]).length)
  );
};

const withInput = <T>(typed: T, before: T, next: T, attempts: T[]): T =>
  isRecord(typed) && isRecord(before) && isRecord(next)
    ? reapplyEdits<T & object>(typed, before, next, { attempts: attempts as (T & object)[] })
    : typed;

/** The state of a page that edits one stored value and has a button to save it. Call it in an injection context. */
export function editForm<C extends AbstractControl, T = ReturnType<C['getRawValue']>>(
  options: EditFormOptions<NoInfer<T>, C>,
): EditForm<T, C> {
  const { control, source$, same = sameFields } = options;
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
  /** Perhaps only the answer was lost, and what the user takes back is stored by now. */
  const hasFailed = signal(false);
  const canSave = computed(() => !busy() && (hasFailed() || !pristine()) && typed().isValid);
  const page = inject(DestroyRef);

  source$.pipe(takeUntilDestroyed()).subscribe((next) => {
    // While a save is under way the source may show the change early and take it back later.
    if (untracked(busy)) return;
    untracked(() => {
      // What the user has taken back after a failure stays so, also when the backend turns out to hold it.
      const mayBeOwn = hasFailed() && (isRecord(next) || same(next, sent));
      const [isPristine, held] = [pristine() && !mayBeOwn, value()];
      const shown = isPristine ? next : withInput(held, stored(), next, hasFailed() ? [sent] : []);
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
    defer(() => options.save(sent))
      .pipe(
        first(),
        catchError(() => of(false)),
      )
      .subscribe((isStored) => {
        busy.set(false);
        hasFailed.set(!isStored);
        if (!isStored || page.destroyed) return;
        stored.set(sent);
        // What was typed meanwhile still waits to be saved.
        if (pristine()) saved(sent);
      });
  };

  const isBeingSaved = (): boolean => busy() && same(value(), sent);
  const canDeactivate = (): boolean => pristine() || isBeingSaved() || window.confirm(discardChangesText);
  return { control, value, pristine, busy: busy.asReadonly(), canSave, save, canDeactivate };
}
