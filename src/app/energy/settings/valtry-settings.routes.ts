/*
 * Builds the routes below Valtry's settings. The two unit pages and the reminder are siblings of
 * the main page and take its place, while the entry lists and the wizard are its children, so the
 * main page stays alive beneath them.
 */
import { LoadChildren, Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { askedBeforeLeft } from '../../host/navigation/can-deactivate.guard';
import { DisplayUnitComponent } from './units/display-unit.component';
import { HomeSettingsComponent } from './units/home-settings.component';
import { ValtrySkillComponent } from './valtry-skill.component';

/**
 * Both entry lists come from this one module, and each route picks its own part of it.
 */
const entryPages = lazy(() => import('./entry-pages.routes'));

/**
 * The reminder pages are mounted under two paths. The main page itself opens the second one.
 */
export const valtrySettingsRoutes = (reminder: LoadChildren): Routes => [
  askedBeforeLeft({ path: 'home-settings', component: HomeSettingsComponent }),
  askedBeforeLeft({ path: 'display-unit', component: DisplayUnitComponent }),
  { path: 'vly-reminder', loadChildren: reminder },
  { path: 'notification-settings/valtry', loadChildren: reminder },
  {
    path: '',
    component: ValtrySkillComponent,
    // The child pages open as panels over the page.
    children: [
      { path: 'consumption-input', loadChildren: async () => (await entryPages()).consumptionInputRoutes },
      { path: 'energy-tariffs', loadChildren: async () => (await entryPages()).energyTariffsRoutes },
      {
        path: 'vly-wizard',
        loadComponent: lazy(
          async () => (await import('./wizard/vly-wizard-lifecycle.component')).VlyWizardLifecycleComponent,
        ),
      },
    ],
  },
];
