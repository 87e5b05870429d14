import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { map } from 'rxjs';
import { ScreenSizeService } from '../../base/screen-size.service';
import { StackRouter } from '../../host/navigation/stack-router.service';

const WIDE_FROM = 750;

/** A wide screen has room beside the menu, so it opens the first page there. */
export const settingsRootRedirectGuard: CanActivateFn = (_, { url }) => {
  const [path] = url.split('?', 1);
  if (path !== '/main/settings' && path !== '/web-view/settings') return true;
  const { queryParams } = inject(Router).parseUrl(url);
  const stackRouter = inject(StackRouter);
  // A web view that is not laid out yet has no width; its host tells it in the address.
  const isWideByHost = !window.innerWidth && 'width' in queryParams && !(Number(queryParams['width']) < WIDE_FROM);

  return inject(ScreenSizeService).$isBelow750px.pipe(
    map(
      (isNarrow) =>
        (isNarrow && !isWideByHost) ||
        stackRouter.pushInsideGuardAndRedirect([path, 'home', 'rooms-and-devices'], { replaceUrl: true, queryParams }),
    ),
  );
};
