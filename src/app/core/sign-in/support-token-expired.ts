import { ReloadService } from '../../base/diagnostics/reload.service';

/** Support staff sign in again for the customer's home, and come back to this page. */
export function supportTokenExpired(homeId: number): void {
  const question =
    'Support page token expired. Interaction that needs backend communication will fail.\n\n\nClick OK to reload for a new token.';
  const address = `backend?homeId=${homeId}&redirectUrl=${location.pathname}`;
  if (window.confirm(question)) ReloadService.hrefReload('SUPPORT_TOKEN_EXPIRED', address);
}
