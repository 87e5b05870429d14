import { Routes } from '@angular/router';
import { BoostZonesComponent } from './boost-zones.component';

export const FeatureBoostZonesRoutes: Routes = [{ path: '', component: BoostZonesComponent }];
