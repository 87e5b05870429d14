import { Signal, computed, linkedSignal } from '@angular/core';
import { deepEqual } from '../../base/values';

interface Saving {
  record: unknown;
  isSaving: boolean;
  /** The record as it was before the change that is on its way. */
  before: unknown;
  saved: number;
}

/** Counts the changes that have reached the backend. A failed one leaves the record as it was, and does not count. */
export function savedRings(record: Signal<unknown>, isSaving: Signal<boolean>): Signal<number> {
  const saving = linkedSignal<Pick<Saving, 'record' | 'isSaving'>, Saving>({
    source: () => ({ record: record(), isSaving: isSaving() }),
    computation: (now, previous) => {
      const last = previous?.value;
      if (!last) return { ...now, before: now.record, saved: 0 };
      if (now.isSaving) return { ...now, before: last.isSaving ? last.before : last.record, saved: last.saved };
      const isSaved = last.isSaving && last.before !== undefined && !deepEqual(last.before, now.record);
      return { ...now, before: undefined, saved: last.saved + Number(isSaved) };
    },
  });
  return computed(() => saving().saved);
}
