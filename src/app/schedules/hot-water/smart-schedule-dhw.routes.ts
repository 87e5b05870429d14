import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivateFn, Routes } from '@angular/router';
import { first, map } from 'rxjs';
import { WEEKDAYS } from '../../base/time/day-time-helpers';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { hotWaterPlaceGuard } from '../../core/hot-water/hot-water-place.guard';
import { pathAbove } from '../../host/navigation/redirect';
import { SmartScheduleLifecycleComponent } from '../smart-schedule-lifecycle.component';
import { SmartScheduleDhwBlockEditorComponent } from './smart-schedule-dhw-block-editor.component';
import { SmartScheduleDhwPageComponent } from './smart-schedule-dhw-page.component';
import { SmartScheduleDhwStateService } from './smart-schedule-dhw-state.service';

/** An editor waits for the week, and leads to it when the week does not have what the address names. */
const editorGuard =
  (isKnown: (state: SmartScheduleDhwStateService, route: ActivatedRouteSnapshot) => boolean): CanActivateFn =>
  (route) => {
    const state = inject(SmartScheduleDhwStateService);
    const stackRouter = inject(StackRouter);
    return state.isBusy$.pipe(
      first((isBusy) => !isBusy),
      map(
        () => (!!state.data && isKnown(state, route)) || stackRouter.popInsideGuardAndRedirect([pathAbove(route, 2)]),
      ),
    );
  };

/** Below the path of the hot water's panel. */
export const SmartScheduleDhwRoutes: Routes = [
  {
    path: 'smart-schedule',
    // The guards of one route run side by side, and the classic homes that this one turns away have nothing to load.
    canActivate: [hotWaterPlaceGuard],
    children: [
      {
        path: '',
        component: SmartScheduleLifecycleComponent,
        canActivate: [
          () => {
            const state = inject(SmartScheduleDhwStateService);
            state.reset();
            state.loadData();
            return true;
          },
        ],
        children: [
          { path: '', pathMatch: 'full', component: SmartScheduleDhwPageComponent },
          {
            path: 'add/:weekday',
            canActivate: [editorGuard((_, { params }) => WEEKDAYS.includes(params['weekday']))],
            component: SmartScheduleDhwBlockEditorComponent,
          },
          {
            path: 'edit/:id',
            canActivate: [editorGuard((state, { params }) => !!state.getSmartScheduleBlockById(params['id']))],
            component: SmartScheduleDhwBlockEditorComponent,
          },
        ],
      },
    ],
  },
];
