import { Routes } from '@angular/router';
import { FeatureRoutes } from '../../core/features/feature-routes';

/** The shell hands in the tariff editor, which belongs to another feature. */
export function equiraRoutes(tariffEditor: Routes): FeatureRoutes {
  const settings: Routes = [{ path: 'tariff', children: tariffEditor }];
  return {
    settings: [{ path: 'skills/equira-hp', children: settings }],
    webView: [{ path: 'equira/hp/settings', children: settings }],
  };
}
