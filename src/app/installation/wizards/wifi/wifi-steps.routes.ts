import { Routes } from '@angular/router';
import { lazy } from '../../../base/lazy';
import { askedBeforeLeft } from '../../../host/navigation/can-deactivate.guard';

const wizards = lazy(() => import('./wifi-installations'));
export const wifiSteps: Routes = [
  askedBeforeLeft({
    path: 'bridge-lumo-installation',
    loadComponent: async () => (await wizards()).BridgeLumoInstallationComponent,
  }),
  askedBeforeLeft({ path: 'vlm-installation', loadComponent: async () => (await wizards()).VlmInstallationComponent }),
  askedBeforeLeft({
    path: 'uj-lumo-installation',
    loadComponent: async () => (await wizards()).UjLumoInstallationComponent,
  }),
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
