/*
 * Maps the paths below the home details to their pages and wraps the editing ones in
 * askedBeforeLeft, which works with their canDeactivate(). The address pages are loaded on demand,
 * so their map code stays out of the first load; the parent route has no component, so edit-pin
 * takes the place of the address page.
 */
import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { askedBeforeLeft } from '../../host/navigation/can-deactivate.guard';
import { ContactDetailsComponent } from './contact-details.component';
import { HomeDetailsComponent } from './home-details.component';
import { RenameHomeComponent } from './rename-home.component';

export const homeDetailsRoutes: Routes = [
  { path: '', pathMatch: 'full', component: HomeDetailsComponent },
  askedBeforeLeft({ path: 'rename', component: RenameHomeComponent }),
  askedBeforeLeft({ path: 'contact', component: ContactDetailsComponent }),
  {
    path: 'address',
    children: [
      askedBeforeLeft({
        path: '',
        pathMatch: 'full',
        loadComponent: lazy(async () => (await import('./address.component')).AddressComponent),
      }),
      askedBeforeLeft({
        path: 'edit-pin',
        loadComponent: lazy(async () => (await import('./edit-pin.component')).EditPinComponent),
      }),
    ],
  },
];
