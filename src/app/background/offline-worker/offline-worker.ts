// The offline worker is switched off, because a new release reaches the page without it: a page that misses a file of an
// older release reloads by itself. Everything in this folder waits for USES_OFFLINE_WORKER.
import { InjectionToken } from '@angular/core';
import type { SwUpdate } from '@angular/service-worker';
import { NEVER } from 'rxjs';

export type OfflineWorker = Pick<SwUpdate, 'isEnabled' | 'versionUpdates' | 'unrecoverable' | 'checkForUpdate'>;

export const USES_OFFLINE_WORKER = false as boolean;

/** The worker that keeps the application's files. Where none is switched on, nothing happens and no check succeeds. */
export const OFFLINE_WORKER = new InjectionToken<OfflineWorker>('OFFLINE_WORKER', {
  factory: () => ({
    isEnabled: false,
    versionUpdates: NEVER,
    unrecoverable: NEVER,
    checkForUpdate: () => Promise.reject(new Error('The offline worker is switched off')),
  }),
});
