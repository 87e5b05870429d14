import { lazy } from '../../../base/lazy';
import { FeatureRoutes } from '../../../core/features/feature-routes';

const loadChildren = lazy(async () => (await import('./frim-installation-flow.routes')).frimInstallationFlowRoutes);

/** The phone app opens the second path in a web view of its own. */
export const frimInstallationRoutes: FeatureRoutes = {
  settings: ['home/rooms-and-devices/frim-installation', 'frim-installation'].map((path) => ({
    path: `${path}/:deviceSerialNumber`,
    loadChildren,
  })),
};
