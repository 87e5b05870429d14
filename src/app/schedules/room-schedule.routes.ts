/*
 * Defines the pages of a room's schedule once and mounts them in two places: below the room's own
 * panel and over the list of rooms in the settings. Both pages of a room pass the same guard,
 * which loads the schedule and picks onboarding or details. In the settings, the room level
 * matches only when segments are left, so the bare address shows the list alone.
 */
import { Routes } from '@angular/router';
import { lazy } from '../base/lazy';
import { askedBeforeLeft } from '../host/navigation/can-deactivate.guard';
import { SmartScheduleDetailsComponent } from './details/smart-schedule-details.component';
import { knownBlockGuard, knownDayTypeGuard, smartScheduleOnboardingGuard } from './room-schedule.guards';
import { SmartScheduleSettingsLifecycleComponent } from './skill/smart-schedule-settings-lifecycle.component';
import { SmartScheduleSkillComponent } from './skill/smart-schedule-skill.component';
import { SmartScheduleLifecycleComponent } from './smart-schedule-lifecycle.component';

/**
 * The base is a fixed segment in one place and the :zoneId parameter in the other. The redirect
 * needs the full match: as a prefix it would also catch the onboarding's address and turn it into
 * details/onboarding, which has no route. Parent guards run before those of children, so the
 * editors' guards find the schedule already loaded.
 */
const roomPages = (base: string): Routes => [
  { path: base, pathMatch: 'full', redirectTo: `${base}/details` },
  askedBeforeLeft({
    path: `${base}/onboarding`,
    canActivate: [smartScheduleOnboardingGuard],
    loadComponent: lazy(
      async () => (await import('./onboarding/smart-schedule-onboarding.component')).SmartScheduleOnboardingComponent,
    ),
  }),
  {
    // The week and its editors share one load.
    path: `${base}/details`,
    canActivate: [smartScheduleOnboardingGuard],
    children: [
      { path: '', pathMatch: 'full', component: SmartScheduleDetailsComponent },
      {
        path: 'add/:dayType',
        canActivate: [knownDayTypeGuard],
        loadComponent: lazy(
          async () => (await import('./editor/smart-schedule-add-block.component')).SmartScheduleAddBlockComponent,
        ),
      },
      {
        path: 'edit/:id',
        canActivate: [knownBlockGuard],
        loadComponent: lazy(
          async () => (await import('./editor/smart-schedule-edit-block.component')).SmartScheduleEditBlockComponent,
        ),
      },
    ],
  },
];

/** Below the path of a room's panel. */
export const smartScheduleHomeRoutes: Routes = [
  { path: '', component: SmartScheduleLifecycleComponent, children: roomPages('smart-schedule') },
];

/** The list of rooms, and over it the schedule of one. */
export const smartScheduleSettingsRoutes: Routes = [
  {
    path: '',
    component: SmartScheduleSkillComponent,
    children: [
      {
        path: '',
        canMatch: [(_, segments) => segments.length > 0],
        component: SmartScheduleSettingsLifecycleComponent,
        children: roomPages(':zoneId'),
      },
    ],
  },
];
