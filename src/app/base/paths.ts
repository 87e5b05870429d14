import { ActivatedRouteSnapshot } from '@angular/router';

/** The page path without the archive prefix and the language: "/en/main/home" is "/main/home". */
export const currentAppPath = (): string => location.pathname.replace(/^(?:\/archive\/v[1-9]\d*)?\/\w\w(?:\/|$)/, '/');

/** The route of the open page itself, below those that only lead to it. */
export const leafOf = (route: ActivatedRouteSnapshot): ActivatedRouteSnapshot =>
  route.firstChild ? leafOf(route.firstChild) : route;

/** Names a page by its route pattern, without ids: "/main/home/zoneV2/:zoneId". */
export function routeConfigPath(route: ActivatedRouteSnapshot): string {
  const parts: string[] = [];
  for (let at: ActivatedRouteSnapshot | null = route; at; at = at.firstChild)
    if (at.routeConfig?.path) parts.push(at.routeConfig.path);
  return '/' + parts.join('/');
}

/**
 * The path, query and fragment of an address that leads into this application, else nothing. Addresses from outside
 * are judged as the browser would resolve them, because "/\host" and "//host" leave the page although they begin with
 * a slash.
 */
export function ownAddress(address: string | null | undefined): string | undefined {
  if (!address) return undefined;
  try {
    const url = new URL(address, document.baseURI);
    // As a path of its own, "//host" would lead away after all.
    const path = url.pathname.replace(/^\/{2,}/, '/');
    return url.origin === location.origin ? path + url.search + url.hash : undefined;
  } catch {
    return undefined;
  }
}

/** Like `ownAddress`, but without the language base, as the router takes it. */
export function ownRoute(address: string | null | undefined): string | undefined {
  const own = ownAddress(address);
  const base = new URL(document.baseURI).pathname;
  return own?.startsWith(base) ? '/' + own.slice(base.length) : own;
}

/** Addresses of the same page give the same key, whatever parameters they carry. */
export const normalizeRouteUrl = (url: string): string =>
  '/' +
  url
    .split(/[?#]/)[0]
    .replace(/;[^/]*/g, '')
    .replace(/^\/+|\/+$/g, '');
