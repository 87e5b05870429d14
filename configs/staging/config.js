// The staging configuration. The page loads it before the application; paths under /api/ are forwarded to the backends.
var __KIVO_ENV_CONFIG__ = {
  production: true,
  envName: 'staging',
  version: 'appbundle-local',
  versionTimestamp: 1735689600000,
  isArchive: false,
  // Where the application runs: tariff letters with links to these hosts open in the phone app, too.
  webAppHosts: ['app.kivo.example', 'app.staging.kivo.example', 'app.next.kivo.example'],
  googleMaps: {
    apiKey: 'Rt3nBv8xQp2LmZc6WdKs9HyFg4JuTa7NeXo5Pi1',
    mapId: 'c58e1f09d6b4a27e',
  },
  googleAnalytics: {
    id: 'G-X93JW7NF2Q',
    uri: 'https://www.googletagmanager.com/gtag/js?id=G-X93JW7NF2Q',
  },
  intercomAppId: 'q3kx9m2w',
  iterable: {
    clientJWTApiKey: 'b7c2e9f04a1d58e3c6b90f27d4e1a85c',
    inAppChannelMessageTypeId: 104522,
    appPackageName: 'app.staging.kivo.example',
  },
  plexaApiEndpoint: '/api/plexa.staging.kivo.example',
  userManagementApiEndpoint: '/api/users.staging.kivo.example',
  pavoApiEndpoint: '/api/pavo.staging.kivo.example',
  zarnApiEndpoint: '/api/zarn.staging.kivo.example/graphql',
  crumboApiEndpoint: '/api/crumbo.staging.kivo.example/graphql',
  tavikApiEndpoint: '/api/tavik.staging.kivo.example',
  wizoApiEndpoint: '/api/wizo.staging.kivo.example/api',
  lanuApiEndpoint: '/api/lanu.staging.kivo.example/api',
  energyInsightsEndpoint: '/api/energy-insights.staging.kivo.example/api',
  wendoEndpoint: '/api/wendo.staging.kivo.example',
  equiraHpEndpoint: '/api/equira-hp.kivo.example',
  energyQuibEndpoint: '/api/quib.staging.kivo.example',
  tariffApiEndpoint: '/api/tariff.staging.kivo.example',
  oauth: {
    clientId: 'd6a0b4f1-9e3c-47b2-8f15-c3e7d2a09b41',
    authorizeEndpoint: 'https://login.staging.kivo.example/oauth2/authorize',
    logoutEndpoint: 'https://login.staging.kivo.example/oauth2/logout',
    tokenRevokeEndpoint: 'https://login.staging.kivo.example/api/logout',
    tokenEndpoint: 'https://login.staging.kivo.example/oauth2/token',
    authorizationRedirectUri: 'https://app.staging.kivo.example/$LANG/auth/authorize',
  },
  supportSignIn: {
    Auth: {
      Cognito: {
        userPoolId: 'eu-west-1_Tg4NvP9aZ',
        userPoolClientId: 'k3wz8nbq2xyr5dme7hvt0jso4u',
        loginWith: {
          oauth: {
            domain: 'support.login.staging.kivo.example',
            scopes: ['email', 'profile', 'openid'],
            redirectSignIn: ['https://app.staging.kivo.example/en/backend'],
            redirectSignOut: ['https://app.staging.kivo.example/en/backend'],
            responseType: 'code',
          },
        },
      },
    },
  },
};
