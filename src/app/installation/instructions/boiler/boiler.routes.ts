import { lazy } from '../../../base/lazy';
import { FeatureRoutes } from '../../../core/features/feature-routes';

const loadChildren = lazy(async () => (await import('./flow/add-boiler-details.routes')).addBoilerDetailsRoutes);

export const boilerRoutes: FeatureRoutes = {
  home: [{ path: 'add-boiler-details', loadChildren }],
  settings: [
    { path: 'skills/tendra/add-boiler-details', loadChildren },
    {
      path: 'skills/tendra/boiler',
      loadComponent: lazy(async () => (await import('./settings/boiler-settings.component')).BoilerSettingsComponent),
    },
    {
      path: 'skills/tendra/underfloor-heating',
      loadComponent: lazy(
        async () =>
          (await import('./settings/underfloor-heating-settings.component')).UnderfloorHeatingSettingsComponent,
      ),
    },
  ],
};
