import { isDevMode } from '@angular/core';
import { currentAppPath } from './paths';

const appPath = (): string => currentAppPath() + '/';

/** The demo home runs without a signed-in user. */
export const isDemo = (): boolean => appPath().startsWith('/web-view/demo/');

/** Stands in for the access token and for the user's name where nobody has signed in. */
export const NO_AUTH_TOKEN = 'noAuth';

/** Pages that the maker's other pages open without a signed-in user. */
export const isNoAuth = (): boolean => new URLSearchParams(location.search).has('noAuth');

export const isWebViewPath = (path = appPath()): boolean => /^\/?web-view\//.test(path);

export const isSupportPath = (): boolean => appPath().startsWith('/backend/');

export const isDevelopment = (): boolean => isDevMode();
