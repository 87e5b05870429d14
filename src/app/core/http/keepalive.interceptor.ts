import { HttpInterceptorFn } from '@angular/common/http';
import { isPageGoing } from '../../base/page-hide';

/** Browsers refuse such requests once their bodies add up to 64 KB. */
const LONGEST_BODY = 16_000;

/** A change that starts while the page goes is finished by the browser, also when the page is closed or reloaded. */
export const keepaliveInterceptor: HttpInterceptorFn = (request, next) => {
  if (request.method === 'GET' || !isPageGoing()) return next(request);
  const body = request.serializeBody() ?? '';
  return next(typeof body === 'string' && body.length <= LONGEST_BODY ? request.clone({ keepalive: true }) : request);
};
