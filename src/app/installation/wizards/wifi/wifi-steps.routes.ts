import { Routes } from '@angular/router';
import { lazy } from '../../../base/lazy';

const wizards = lazy(() => import('./wifi-installations'));

export const wifiSteps: Routes = [
  { path: 'bridge-lumo-installation', loadComponent: async () => (await wizards()).BridgeLumoInstallationComponent },
  { path: 'vlm-installation', loadComponent: async () => (await wizards()).VlmInstallationComponent },
  { path: 'uj-lumo-installation', loadComponent: async () => (await wizards()).UjLumoInstallationComponent },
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
