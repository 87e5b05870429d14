import { MetaReducer } from '@ngrx/store';

declare const ngDevMode: unknown;

/** Dates, errors and other class instances may change within themselves, so only plain records and lists freeze. */
function freeze(value: unknown): void {
  const isPlain = Array.isArray(value) || (!!value && Object.getPrototypeOf(value) === Object.prototype);
  if (!isPlain || Object.isFrozen(value)) return;
  Object.values(Object.freeze(value) as object).forEach(freeze);
}

const freezeStoredRecords: MetaReducer = (reducer) => (state, action) => {
  freeze(action);
  const next: object = reducer(state, action);
  // The outermost record stays open for slices that join it.
  Object.values(next).forEach(freeze);
  return next;
};

/** In development and tests, whoever changes a stored record by mistake gets an error. Production omits this. */
export const developmentMetaReducers: MetaReducer[] =
  typeof ngDevMode === 'undefined' || ngDevMode ? [freezeStoredRecords] : [];
