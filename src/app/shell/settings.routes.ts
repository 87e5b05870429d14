import { Routes } from '@angular/router';
import { SETTINGS_MENU } from '../core/settings-slots/settings-slots';
import { SettingsComponent, NoPageComponent } from '../settings/menu/settings.component';
import { settingsRootRedirectGuard } from '../settings/menu/settings-root-redirect.guard';
import { allEntries } from './features.entries';
import { routesAt } from './features.routes';

/** The settings tab: the menu, and beside it the page of one feature. */
export const settingsRoutes: Routes = [
  {
    path: '',
    component: SettingsComponent,
    providers: [{ provide: SETTINGS_MENU, useValue: allEntries.menu }],
    children: [
      // Here the guard also runs when the settings tab is tapped while one of its pages is open.
      { path: '', pathMatch: 'full', canActivate: [settingsRootRedirectGuard], component: NoPageComponent },
      { path: 'home', pathMatch: 'full', redirectTo: 'home/details' },
      ...routesAt('settings'),
    ],
  },
];
