import { InjectionToken } from '@angular/core';
import type { SwUpdate } from '@angular/service-worker';
import { NEVER } from 'rxjs';

export type OfflineWorker = Pick<SwUpdate, 'isEnabled' | 'versionUpdates' | 'unrecoverable' | 'checkForUpdate'>;

/** The worker that keeps the application's files. Where none is switched on, nothing happens and no check succeeds. */
export const OFFLINE_WORKER = new InjectionToken<OfflineWorker>('OFFLINE_WORKER', {
  factory: () => ({
    isEnabled: false,
    versionUpdates: NEVER,
    unrecoverable: NEVER,
    checkForUpdate: () => Promise.reject(new Error('The offline worker is switched off')),
  }),
});
