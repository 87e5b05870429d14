import { inject } from '@angular/core';
import { Route, Routes } from '@angular/router';
import { LowBatterySettingsComponent } from './low-battery-settings.component';
import { NotificationsSettingsComponent } from './notifications-settings.component';
import { NotificationsService } from './notifications.service';
import { SpecialOffersComponent } from './special-offers.component';
import { ValtryReminderComponent } from './valtry-reminder.component';

/** The settings are loaded on the route that the pages share, so that each of them opens by its address. */
const withSettings = (children: Route[]): Routes => [
  {
    path: '',
    providers: [NotificationsService],
    canActivate: [
      () => {
        void inject(NotificationsService).load();
        return true;
      },
    ],
    children,
  },
];

/** The reminder page alone, with its settings, for wherever it is mounted. */
export const valtryReminderRoutes = withSettings([{ path: '', component: ValtryReminderComponent }]);

export const notificationsRoutes = withSettings([
  { path: '', pathMatch: 'full', component: NotificationsSettingsComponent },
  { path: 'low-battery', component: LowBatterySettingsComponent },
  { path: 'special-offers', component: SpecialOffersComponent },
  { path: 'valtry', component: ValtryReminderComponent },
]);
