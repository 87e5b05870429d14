/** What the host writes about itself into the page before anything else runs. */
export interface HostMetadata {
  os?: string;
  osVersion?: string;
  appVersion?: string;
  appBuildNumber?: string;
}

export interface Environment {
  production: boolean;
  envName: string;
  version: string;
  versionTimestamp?: number;
  isArchive: boolean;
  /** Where the application runs. Its mailed links open in the phone app, too. */
  webAppHosts: string[];
  googleMaps: { apiKey: string; mapId: string };
  googleAnalytics: { id: string; uri: string };
  intercomAppId: string;
  iterable: { clientJWTApiKey: string; inAppChannelMessageTypeId: number; appPackageName: string };
  plexaApiEndpoint: string;
  userManagementApiEndpoint: string;
  pavoApiEndpoint: string;
  zarnApiEndpoint: string;
  crumboApiEndpoint: string;
  tavikApiEndpoint: string;
  wizoApiEndpoint: string;
  lanuApiEndpoint: string;
  energyInsightsEndpoint: string;
  wendoEndpoint: string;
  equiraHpEndpoint: string;
  energyQuibEndpoint: string;
  tariffApiEndpoint: string;
  oauth: {
    clientId: string;
    authorizeEndpoint: string;
    logoutEndpoint: string;
    tokenRevokeEndpoint: string;
    tokenEndpoint: string;
    authorizationRedirectUri: string;
  };
  supportSignIn: unknown;
  hostMetadata?: HostMetadata;
}

declare global {
  interface Window {
    __KIVO_ENV_CONFIG__?: Environment;
    hostMetadata?: HostMetadata;
    isLineLumo?: boolean;
    isDemoMode?: boolean;
    isWebView?: boolean;
    /** Set as soon as the application's code runs in this browser. */
    isStarting?: boolean;
    /** The page's own note that the application could not start. A missing file is worth one reload. */
    startFailed?: (isFileMissing?: boolean) => void;
  }
}

/** The page's configuration script sets it once; it never changes while the page lives. */
export const environment: Environment = {
  ...(window.__KIVO_ENV_CONFIG__ as Environment),
  hostMetadata: window.hostMetadata,
};
