import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { hasPageBehind, injectLeave } from '../host/navigation/leave';
import { buildHomeSetupPath } from '../host/navigation/navigation-paths';

/** Goes back within the setup. Behind a page that was opened by its address lies the welcome page. */
export function injectBack(): () => void {
  const location = inject(Location);
  return injectLeave(() => (hasPageBehind(location) ? undefined : `/${buildHomeSetupPath('welcome')}`));
}
