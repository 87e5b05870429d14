import { HttpRequest } from '@angular/common/http';
import { environment } from '../../base/environment';

const BASES = [
  environment.plexaApiEndpoint,
  // The rest of this backend takes the token of the support staff.
  `${environment.userManagementApiEndpoint}/api/user`,
  environment.pavoApiEndpoint,
  environment.tavikApiEndpoint,
  environment.wizoApiEndpoint,
  environment.crumboApiEndpoint,
  environment.lanuApiEndpoint,
  environment.energyInsightsEndpoint,
  environment.equiraHpEndpoint,
  environment.energyQuibEndpoint,
  environment.wendoEndpoint,
  environment.tariffApiEndpoint,
];

/** Requests that carry the access token. Creating a user is open to everybody. */
export const isApiRequest = ({ url, method }: HttpRequest<unknown>): boolean =>
  BASES.some((base) => url.startsWith(base)) && !(method === 'POST' && url.endsWith('users'));
