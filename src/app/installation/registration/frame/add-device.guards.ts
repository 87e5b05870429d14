import { inject } from '@angular/core';
import { CanActivateChildFn, CanActivateFn, Params, Router, UrlTree } from '@angular/router';
import { leafOf, normalizeRouteUrl } from '../../../base/paths';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';

/** The route data of a step that can open before a device is known. */
export const WITHOUT_DEVICE = { opensWithoutDevice: true };

/** The first step, below the same mount of the flow as `url`. */
function startOfFlow(url: string, queryParams: Params): UrlTree {
  const stackRouter = inject(StackRouter);
  const commands = [normalizeRouteUrl(url).replace(/\/add-device(\/.*)?$/, '/add-device/device-scan')];
  if (!stackRouter.active() || !stackRouter.isNavigationInProgress())
    return inject(Router).createUrlTree(commands, { queryParams });
  return stackRouter.setPendingStackAndReturnUrlTree([
    ...inject(NavigationHelper).roomsAndDevicesSettingsStack(),
    [commands, { queryParams }, { context: 'add-device' }],
  ]);
}

/** The address of the flow without a step leads to the first one. */
export const addDeviceRedirectGuard: CanActivateFn = ({ queryParams }, { url }) => startOfFlow(url, queryParams);

/** A step that does not know its device leads to the start. */
export const deviceNeededGuard: CanActivateChildFn = (route, { url }) => {
  const { data, queryParams } = leafOf(route);
  return !!(data['opensWithoutDevice'] || queryParams['serialNumber']) || startOfFlow(url, {});
};
