import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { delay, filter, switchMap, take } from 'rxjs';
import { rememberLanguage } from '../../base/cookies';
import { idle } from '../../base/idle';
import { lazy } from '../../base/lazy';
import { preload } from '../../base/preload';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { featureRoutes } from '../feature-pages';

/** By then the first screen has its data, also on a slow phone. */
const REST_MS = 3000;

const roomPanel = lazy(() => import('../../home/room-panel/room-details-lifecycle.component'));

/** What must be there at once when it is needed, or when the network is gone. It comes when the start is over. */
export function fetchWhenIdle(): void {
  const errorModal = inject(ErrorModalService);
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationEnd),
      take(1),
      delay(REST_MS),
      switchMap(idle),
    )
    .subscribe(() => {
      errorModal.prepare();
      rememberLanguage();
      // The first date or number that a page writes takes a cheap phone 0.1 s.
      Intl.DateTimeFormat();
      // The code that most screens share.
      void preload('start');
      for (const load of [roomPanel, featureRoutes]) void load().catch(() => undefined);
    });
}
