/*
 * Supplies a complete configuration for tests and puts it on `window` as a side effect of being
 * loaded. It exports nothing, so it has to run before any module that reads the global. The
 * service endpoints are relative paths, which keeps them on the origin of the test page.
 */
import type { Environment } from '../app/base/environment';

/**
 * The type makes a newly required setting fail to compile here until it gets a value. Months in
 * `Date.UTC` count from 0, so the 2 means March.
 */
const configuration: Environment = {
  production: false,
  envName: 'test',
  version: '1.0.0',
  versionTimestamp: Date.UTC(2025, 2, 5, 9, 7),
  isArchive: false,
  webAppHosts: ['app.kivo.example', 'app.further.example'],
  googleMaps: { apiKey: 'map-key', mapId: 'map-id' },
  googleAnalytics: { id: 'G-TEST', uri: '/analytics/tag.js?id=G-TEST' },
  intercomAppId: 'chat-id',
  iterable: { clientJWTApiKey: 'messages-key', inAppChannelMessageTypeId: 100001, appPackageName: 'app.example.org' },
  plexaApiEndpoint: '/api/plexa',
  userManagementApiEndpoint: '/api/users',
  pavoApiEndpoint: '/api/pavo',
  zarnApiEndpoint: '/api/zarn/graphql',
  crumboApiEndpoint: '/api/crumbo/graphql',
  tavikApiEndpoint: '/api/tavik',
  wizoApiEndpoint: '/api/wizo/api',
  lanuApiEndpoint: '/api/lanu/api',
  energyInsightsEndpoint: '/api/energy-insights/api',
  wendoEndpoint: '/api/wendo',
  equiraHpEndpoint: '/api/equira-hp',
  energyQuibEndpoint: '/api/quib',
  tariffApiEndpoint: '/api/tariff',
  oauth: {
    clientId: 'client-id',
    authorizeEndpoint: '/login/oauth2/authorize',
    logoutEndpoint: '/login/oauth2/logout',
    tokenRevokeEndpoint: '/login/api/logout',
    tokenEndpoint: '/login/oauth2/token',
    authorizationRedirectUri: 'http://localhost/$LANG/auth/authorize',
  },
  supportSignIn: {},
};

// The page's configuration script runs before the application; so does this file.
window.__KIVO_ENV_CONFIG__ = configuration;
