import { MetaReducer } from '@ngrx/store';

/**
 * A record that a reducer cannot read is reported and changes nothing. Otherwise the error would end the store, and
 * whatever arrives later would not show until a reload.
 */
export const keepStoreAlive: MetaReducer = (reducer) => (state, action) => {
  try {
    return reducer(state, action);
  } catch (error) {
    // The page's own events bring it to the error handler.
    queueMicrotask(() => {
      throw error;
    });
    return state;
  }
};
