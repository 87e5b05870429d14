import { inject } from '@angular/core';
import { CanMatchFn, Router } from '@angular/router';
import { asText, storedItem } from '../../base/stored-item';

/** Named in the link of the invitation's e-mail, and kept while its reader signs in first. */
export const pendingInvitation = storedItem('session', 'pendingInvitation', asText);

/** Runs before the guard that sends strangers to the login service, which forgets where they wanted to go. */
export const keepInvitation: CanMatchFn = () => {
  const token = inject(Router).currentNavigation()?.extractedUrl.queryParamMap.get('token');
  if (token) pendingInvitation.set(token);
  return true;
};
