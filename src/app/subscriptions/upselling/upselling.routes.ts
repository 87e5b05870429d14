/*
 * One route with an empty path, which shows the upselling page.
 */
import { Routes } from '@angular/router';
import { UpsellingPageComponent } from './upselling-page.component';

export const zvUpsellingRoutes: Routes = [{ path: '', component: UpsellingPageComponent }];
