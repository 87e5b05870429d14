import { inject } from '@angular/core';
import { CanActivateFn, CanDeactivateFn } from '@angular/router';
import { DataDogService } from './data-dog.service';

export const ADD_DEVICE_DOMAIN = 'add-device';

/** Files the views of a flow under its own area; adding a device is also recorded. */
export const startViewTrackingGuard: CanActivateFn = ({ data }) => {
  const monitoring = inject(DataDogService);
  const domain = data['dataDogDomain'] as string | undefined;
  monitoring.startViewTracking(domain);
  if (domain === ADD_DEVICE_DOMAIN) monitoring.startSessionReplayRecording();
  return true;
};

export const stopViewTrackingGuard: CanDeactivateFn<unknown> = () => {
  inject(DataDogService).stopViewTracking();
  return true;
};

export const stopSessionReplayGuard: CanDeactivateFn<unknown> = () => {
  inject(DataDogService).stopSessionReplayRecoding();
  return true;
};
