import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { hasPageBehind, injectLeave } from '../host/navigation/leave';
import { NavigationHelper } from '../host/navigation/navigation-helper';

/** Goes back within the setup. Behind a page that was opened by its address lies the welcome page. */
export function injectBack(): () => void {
  const location = inject(Location);
  const paths = inject(NavigationHelper);
  return injectLeave(() => (hasPageBehind(location) ? undefined : paths.homeSetupPath('welcome')));
}
