import { Routes } from '@angular/router';
import { lazy } from '../../../base/lazy';
import { CanDeactivateGuard } from '../../../host/navigation/can-deactivate.guard';

const wizards = lazy(() => import('./wifi-installations'));
const canDeactivate = [CanDeactivateGuard];

export const wifiSteps: Routes = [
  {
    path: 'bridge-lumo-installation',
    canDeactivate,
    loadComponent: async () => (await wizards()).BridgeLumoInstallationComponent,
  },
  { path: 'vlm-installation', canDeactivate, loadComponent: async () => (await wizards()).VlmInstallationComponent },
  {
    path: 'uj-lumo-installation',
    canDeactivate,
    loadComponent: async () => (await wizards()).UjLumoInstallationComponent,
  },
  {
    path: 'uj-lumo-shortcut-option',
    loadComponent: lazy(
      async () => (await import('./uj-lumo-shortcut-option.component')).UjLumoShortcutOptionComponent,
    ),
  },
  {
    path: 'local-network-settings-prompt',
    loadComponent: lazy(
      async () =>
        (await import('./local-network-settings-prompt-panel.component')).LocalNetworkSettingsPromptPanelComponent,
    ),
  },
];
