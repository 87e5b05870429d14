import { deepEqual } from './values';

interface ReapplyOptions<T> {
  /** Fields that only mean something together, such as start and end. They go as one value. */
  together?: readonly (readonly (keyof T)[])[];
  /** Earlier attempts to save. They may be stored although they have failed. */
  attempts?: readonly T[];
}

/**
 * What a user changed in a record that was known, laid over the record as it is stored by now. What only an earlier
 * attempt has stored gives way, too, where the user has taken it back.
 */
export function reapplyEdits<T extends object>(
  edited: T,
  known: T,
  stored: T,
  { together = [], attempts = [] }: ReapplyOptions<T> = {},
): T {
  const same = (fields: readonly (keyof T)[], a: T, b: T): boolean =>
    fields.every((field) => deepEqual(a[field], b[field]));
  const isEdited = (field: keyof T): boolean => {
    const fields = together.find((group) => group.includes(field)) ?? [field];
    return !same(fields, edited, known) || attempts.some((attempt) => same(fields, attempt, stored));
  };
  return { ...stored, ...Object.fromEntries(Object.entries(edited).filter(([field]) => isEdited(field as keyof T))) };
}
