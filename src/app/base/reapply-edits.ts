import { deepEqual } from './values';

/** What a user changed in a record that was known, laid over the record as it is stored by now. */
export const reapplyEdits = <T extends object>(edited: T, known: T, stored: T): T => ({
  ...stored,
  ...Object.fromEntries(Object.entries(edited).filter(([field, value]) => !deepEqual(value, known[field as keyof T]))),
});
