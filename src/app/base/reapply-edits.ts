import { deepEqual, isRecord } from './values';

export interface ReapplyOptions<T> {
  /** Fields that only mean something together, such as start and end. They go as one value. */
  together?: readonly (readonly (keyof T)[])[];
  /** Earlier attempts to save. They may be stored although they have failed. */
  attempts?: readonly T[];
}

/**
 * What a user changed in a value or record that was known, laid over it as it is stored by now. What only an earlier
 * attempt has stored gives way, too, where the user has taken it back.
 */
export function reapplyEdits<T>(
  edited: T,
  known: T,
  stored: T,
  { together = [], attempts = [] }: ReapplyOptions<T> = {},
): T {
  const isEdited = (part: (whole: T) => unknown): boolean =>
    !deepEqual(part(edited), part(known)) || attempts.some((attempt) => deepEqual(part(attempt), part(stored)));
  if (!isRecord(edited) || !isRecord(stored)) return isEdited((whole) => whole) ? edited : stored;
  const groupOf = (field: keyof T): readonly (keyof T)[] => together.find((group) => group.includes(field)) ?? [field];
  const edits = Object.entries(edited).filter(([field]) =>
    isEdited((whole) => groupOf(field as keyof T).map((one) => whole[one])),
  );
  return { ...stored, ...Object.fromEntries(edits) };
}
