import { inject } from '@angular/core';
import { asJson } from '../../base/stored-item';
import { PersistedStorageScope, PersistedStorageService } from './persisted-storage.service';

export interface PersistedJson<T> {
  /** What cannot be read counts as absent. */
  read(): Promise<T | undefined>;
  write(value: T): void;
}

/** One persisted item that holds a record. Without scopes there is one for each home and account. */
export function persistedJson<T>(key: string, scopes?: readonly PersistedStorageScope[]): PersistedJson<T> {
  const storage = inject(PersistedStorageService);
  const json = asJson<T>();
  return {
    read: () =>
      storage
        .getItem(key, scopes)
        .then((text) => (text === undefined ? undefined : json.read(text)))
        .catch(() => undefined),
    write: (value) => storage.setItem(key, json.write(value), scopes),
  };
}
