import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { FeatureRoutes } from '../../core/features/feature-routes';

const flow = lazy(() => import('./add-device.routes'));

/** The shell hands in the steps of the wizards, which belong to another feature. */
export function registrationRoutes(wizardSteps: () => Promise<Routes>): FeatureRoutes {
  const loadChildren = async () => {
    const [{ addDeviceRoutes }, steps] = await Promise.all([flow(), wizardSteps()]);
    return addDeviceRoutes(steps);
  };
  // The phone app opens the second path in a web view of its own.
  return { settings: ['home/rooms-and-devices/add-device', 'add-device'].map((path) => ({ path, loadChildren })) };
}
