// The production configuration. The page loads it before the application; paths under /api/ are forwarded to the backends.
var __KIVO_ENV_CONFIG__ = {
  production: true,
  envName: 'production',
  version: 'appbundle-local',
  versionTimestamp: 1735689600000,
  isArchive: false,
  // Where the application runs: tariff letters with links to these hosts open in the phone app, too.
  webAppHosts: ['app.kivo.example', 'app.staging.kivo.example', 'app.next.kivo.example'],
  googleMaps: {
    apiKey: 'Kq7mWd2pLx9RtVb4NcHs8JfYg3ZeUa6TkMo1Qw5',
    mapId: 'c58e1f09d6b4a27e',
  },
  googleAnalytics: {
    id: 'G-K7QZR2T9BW',
    uri: 'https://www.googletagmanager.com/gtag/js?id=G-K7QZR2T9BW',
  },
  intercomAppId: 'q3kx9m2w',
  iterable: {
    clientJWTApiKey: 'e41f0c97d2b853a6f0e7c1d49b2a86f3',
    inAppChannelMessageTypeId: 104518,
    appPackageName: 'app.kivo.example',
  },
  plexaApiEndpoint: '/api/plexa.kivo.example',
  userManagementApiEndpoint: '/api/users.kivo.example',
  pavoApiEndpoint: '/api/pavo.kivo.example',
  zarnApiEndpoint: '/api/zarn.kivo.example/graphql',
  crumboApiEndpoint: '/api/crumbo.kivo.example/graphql',
  tavikApiEndpoint: '/api/tavik.kivo.example',
  wizoApiEndpoint: '/api/wizo.kivo.example/api',
  lanuApiEndpoint: '/api/lanu.kivo.example/api',
  energyInsightsEndpoint: '/api/energy-insights.kivo.example/api',
  wendoEndpoint: '/api/wendo.kivo.example',
  equiraHpEndpoint: '/api/equira-hp.kivo.example',
  energyQuibEndpoint: '/api/quib.kivo.example',
  tariffApiEndpoint: '/api/tariff.kivo.example',
  oauth: {
    clientId: '3c9e1d07-5b2f-4a68-b1d4-e0f27a95c3b8',
    authorizeEndpoint: 'https://login.kivo.example/oauth2/authorize',
    logoutEndpoint: 'https://login.kivo.example/oauth2/logout',
    tokenRevokeEndpoint: 'https://login.kivo.example/api/logout',
    tokenEndpoint: 'https://login.kivo.example/oauth2/token',
    authorizationRedirectUri: 'https://app.kivo.example/$LANG/auth/authorize',
  },
  supportSignIn: {
    Auth: {
      Cognito: {
        userPoolId: 'eu-west-1_Xw7RkQ2mB',
        userPoolClientId: '7pzk2wme5rxj8cbn3yhq6ldv0s',
        loginWith: {
          oauth: {
            domain: 'support.login.kivo.example',
            scopes: ['email', 'profile', 'openid'],
            redirectSignIn: ['https://app.kivo.example/en/backend'],
            redirectSignOut: ['https://app.kivo.example/en/backend'],
            responseType: 'code',
          },
        },
      },
    },
  },
};
