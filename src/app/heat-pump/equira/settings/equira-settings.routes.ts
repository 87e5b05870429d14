import { inject, provideEnvironmentInitializer } from '@angular/core';
import { Routes } from '@angular/router';
import { lazy } from '../../../base/lazy';
import { askedBeforeLeft } from '../../../host/navigation/can-deactivate.guard';
import { EquiraSyncService } from '../equira-sync.service';
import { hasEquiraGuard } from './equira-navigation';
import { EquiraHpSettingsComponent } from './equira-hp-settings.component';

/** Beside the settings menu the first page needs no back button. */
export const equiraSettingsRoutes = (tariffEditor: Routes, isInMenu: boolean): Routes => [
  { path: '', pathMatch: 'full', component: EquiraHpSettingsComponent, data: { isInMenu } },
  {
    path: '',
    providers: [provideEnvironmentInitializer(() => inject(EquiraSyncService))],
    canActivate: [hasEquiraGuard],
    children: [
      {
        path: 'space-heating',
        loadComponent: lazy(
          async () => (await import('./equira-space-heating-settings.component')).EquiraSpaceHeatingSettingsComponent,
        ),
      },
      {
        path: 'hot-water',
        loadComponent: lazy(
          async () => (await import('./equira-hot-water-settings.component')).EquiraHotWaterSettingsComponent,
        ),
      },
      { path: 'tariff', children: tariffEditor },
      {
        path: 'pv',
        children: [
          {
            path: '',
            loadComponent: lazy(async () => (await import('../pv/pv-settings.component')).PvSettingsComponent),
          },
          askedBeforeLeft({
            // The place is "add-first", "add" or the index of a group.
            path: 'panel-group/:place',
            loadComponent: lazy(
              async () => (await import('../pv/panel-group-editor.component')).PanelGroupEditorComponent,
            ),
          }),
        ],
      },
      {
        path: 'subscription-details',
        loadComponent: lazy(async () => (await import('./equira-subscription.component')).EquiraSubscriptionComponent),
      },
    ],
  },
];
