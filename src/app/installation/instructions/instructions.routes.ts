import { lazy } from '../../base/lazy';
import { FeatureRoutes } from '../../core/features/feature-routes';

const loadChildren = lazy(async () => (await import('./flow/installation-flow.routes')).installationFlowRoutes);

export const instructionRoutes: FeatureRoutes = {
  settings: [
    {
      path: 'home/rooms-and-devices/device/:deviceSerialNumber/installation',
      data: { useExistingData: true },
      loadChildren,
    },
    // The phone app opens this path in a web view of its own.
    { path: 'installation/:deviceSerialNumber', loadChildren },
  ],
};
