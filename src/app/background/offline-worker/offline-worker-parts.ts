/*
 * Registers the service worker, puts `SwUpdate` in place of the token's inactive default, and
 * starts both watchers during application start.
 */
import { EnvironmentProviders, Provider, inject, provideAppInitializer } from '@angular/core';
import { SwUpdate, provideServiceWorker } from '@angular/service-worker';
import { OFFLINE_WORKER } from './offline-worker';
import { AppUpdateService } from './app-update.service';
import { WorkerRepairService } from './worker-repair.service';

/** The offline worker with all that watches it. */
export const offlineWorkerParts: (Provider | EnvironmentProviders)[] = [
  provideServiceWorker('ngsw-worker.js', { registrationStrategy: 'registerWhenStable:3000' }),
  { provide: OFFLINE_WORKER, useExisting: SwUpdate },
  provideAppInitializer(() => {
    // `inject` works here because the initializer runs in an injection context; after an await it
    // would fail.
    inject(AppUpdateService).startCheckingForUpdates();
    inject(WorkerRepairService).initialize();
  }),
];
