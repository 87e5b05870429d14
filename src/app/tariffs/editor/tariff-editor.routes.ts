import { Route, Routes } from '@angular/router';
import { lazy } from '../../base/lazy';

const loadChildren = lazy(async () => (await import('./tariff-editor-pages.routes')).tariffEditorPages);

/** The shell hands these to the settings of Equira. */
export const FeatureElectricityTariffRoutes: Routes = [{ path: '', loadChildren }];

/** The tariff editor over the home screen. The prices and the readings lie below "tariff" too. */
export const tariffEditorPanelRoute: Route = {
  path: 'tariff',
  canMatch: [(_, segments) => segments.length === 1 || segments[1].path === 'edit'],
  loadComponent: lazy(async () => (await import('./tariff-editor-panel.component')).TariffEditorPanelComponent),
  loadChildren,
};
