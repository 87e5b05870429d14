import { inject } from '@angular/core';
import { CanMatchFn, Router } from '@angular/router';
import { pendingInvitation } from '../../core/stored-items/pending-invitation';

/**
 * Takes the token out of the address, which analytics tell, and keeps it for a reload and for the time of a sign-in. Runs
 * before the guard that sends strangers to the login service.
 */
export const keepInvitation: CanMatchFn = () => {
  const router = inject(Router);
  const asked = router.currentNavigation()!.extractedUrl;
  const { token, ...queryParams } = asked.queryParams;
  if (!token) return true;
  pendingInvitation.set(String(token));
  return Object.assign(router.parseUrl(router.serializeUrl(asked)), { queryParams });
};
