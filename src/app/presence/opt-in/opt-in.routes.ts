import { Routes } from '@angular/router';
import { GeofencingSelectionLifecycleComponent } from './geofencing-selection-lifecycle.component';
import { GeofencingSelectionComponent } from './geofencing-selection.component';
import { GeofencingSelectionGuard } from './geofencing-selection.guard';

/** The step after the choice of this phone. */
export const initialOptInRoutes: Routes = [
  { path: '', component: GeofencingSelectionComponent, canActivate: [GeofencingSelectionGuard] },
];

/** The home screen asks for geofencing later, when the setup has skipped the question. */
export const laterOptInRoutes: Routes = [
  {
    path: '',
    component: GeofencingSelectionLifecycleComponent,
    children: [{ path: '', component: GeofencingSelectionComponent }],
  },
];
