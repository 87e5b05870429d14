import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { CanDeactivateGuard } from '../../host/navigation/can-deactivate.guard';
import { ContactDetailsComponent } from './contact-details.component';
import { HomeDetailsComponent } from './home-details.component';
import { RenameHomeComponent } from './rename-home.component';

const canDeactivate = [CanDeactivateGuard];

export const homeDetailsRoutes: Routes = [
  { path: '', pathMatch: 'full', component: HomeDetailsComponent },
  { path: 'rename', canDeactivate, component: RenameHomeComponent },
  { path: 'contact', canDeactivate, component: ContactDetailsComponent },
  {
    path: 'address',
    children: [
      {
        path: '',
        pathMatch: 'full',
        canDeactivate,
        loadComponent: lazy(async () => (await import('./address.component')).AddressComponent),
      },
      {
        path: 'edit-pin',
        canDeactivate,
        loadComponent: lazy(async () => (await import('./edit-pin.component')).EditPinComponent),
      },
    ],
  },
];
