/*
 * Maps the paths below the people settings to their pages. The pages share one
 * UsersSettingsService, provided on the parent route, so they also see the same sending state. The
 * 'me' path has no page: its guard redirects to the page of the signed-in user.
 */
import { inject } from '@angular/core';
import { CanActivateFn, Router, Routes } from '@angular/router';
import { map } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { UsersSettingsService } from '../../core/people/users-settings.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { InvitationCreateComponent } from './invitation-create.component';
import { InvitationDetailComponent } from './invitation-detail.component';
import { PeopleDeviceDetailComponent } from './people-device-detail.component';
import { PeopleListComponent } from './people-list.component';
import { UserDetailsComponent } from './user-details.component';

/** Who is signed in is only known behind the guards, which is too late for a redirect of the route table. */
const ownPageGuard: CanActivateFn = () => {
  // The injections have to happen here, while the guard runs synchronously, and not inside the map
  // callback.
  const router = inject(Router);
  const list = inject(NavigationHelper).peopleSettingsPath();
  // Emitting a UrlTree makes the router redirect. A resident with id 'abc' ends up at the list
  // path plus 'abc', which matches ':id'.
  return inject(AccountService)
    .getCurrentResident()
    .pipe(map(({ id }) => router.createUrlTree([list, id])));
};

/**
 * The first match wins, so the order matters: 'invites/create' has to precede 'invites/:token',
 * and 'me' has to precede ':id', or the fixed words would be taken for a token and an id.
 */
export const peopleRoutes: Routes = [
  {
    path: '',
    providers: [UsersSettingsService],
    children: [
      { path: '', component: PeopleListComponent },
      { path: 'invites/create', component: InvitationCreateComponent },
      { path: 'invites/:token', component: InvitationDetailComponent },
      { path: 'me', canActivate: [ownPageGuard], children: [] },
      {
        path: ':id',
        children: [
          { path: '', component: UserDetailsComponent },
          { path: 'devices/:deviceId', component: PeopleDeviceDetailComponent },
        ],
      },
    ],
  },
];
