import { Routes } from '@angular/router';
import { GeofencingSelectionLifecycleComponent } from './geofencing-selection-lifecycle.component';
import { GeofencingSelectionComponent } from './geofencing-selection.component';
import { GeofencingSelectionGuard } from './geofencing-selection.guard';

/** The step after the choice of this phone. */
export const initialOptInRoutes: Routes = [
  { path: '', component: GeofencingSelectionComponent, canActivate: [GeofencingSelectionGuard] },
];

/** The same question, asked by the home screen when the setup has skipped it. */
export const laterOptInRoutes: Routes = [
  {
    path: '',
    component: GeofencingSelectionLifecycleComponent,
    children: [{ path: '', component: GeofencingSelectionComponent }],
  },
];
