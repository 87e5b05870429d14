import { Route } from '@angular/router';
import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';

const roomSchedule = lazy(() => import('./room-schedule.routes'));
const roomList = async () => (await roomSchedule()).smartScheduleSettingsRoutes;

/** The route ends at the panel from which the schedule is opened, so that a page opened by its address leads back there. */
const belowPanel = (path: string, loadChildren: Route['loadChildren']): Route => ({
  path,
  canMatch: [(_, segments) => segments[path.split('/').length]?.path === 'smart-schedule'],
  loadChildren,
});

export const scheduleRoutes: FeatureRoutes = {
  home: [
    belowPanel('zoneV2/:zoneId', async () => (await roomSchedule()).smartScheduleHomeRoutes),
    belowPanel(
      'dhw',
      lazy(async () => (await import('./hot-water/smart-schedule-dhw.routes')).SmartScheduleDhwRoutes),
    ),
  ],
  settings: [{ path: 'skills/smart-schedule', loadChildren: roomList }],
};
