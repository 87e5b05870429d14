import { asJson, asText, storedItem } from '../../base/stored-item';
import type { HostOs } from './host-messages';

/** One run of a web view. It outlives reloads and ends with the web view. */
export interface WebViewSessionInfo {
  id: string;
  os: HostOs;
  appVersion: string | null;
  timeStamp: string;
  /** The address being opened, with its query, without its leading slash. */
  url: string;
  /** The path of the first page. */
  entryUrl: string;
  isHomeWebView: boolean;
  /** Written just before a reload that repairs the page. */
  reloaded?: boolean;
}

export const webViewSessionInfo = storedItem('session', 'webViewSessionInfo', asJson<Partial<WebViewSessionInfo>>());

/** Why the access token was last renewed. */
export const refreshTokenOrigin = storedItem('session', 'refreshTokenOrigin', asText);
/** When the page last reloaded itself for a new version. */
export const lastUpdateReload = storedItem('session', 'lastUpdateReload', asText);
