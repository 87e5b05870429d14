import { readFileSync } from 'node:fs';
import { runInNewContext } from 'node:vm';

const FILE = new URL('../../configs/prod/config.js', import.meta.url);

/** At the next visit the page starts with the copy that the browser has, while that fetches a new one. */
export const USE_COPY_MEANWHILE = 'max-age=0, stale-while-revalidate=604800';

const source = readFileSync(FILE, 'utf8');

/** The production configuration; the backends here answer below the same base paths. */
export const configuration = runInNewContext(`${source}; __KIVO_ENV_CONFIG__`) as Record<string, string>;

/**
 * The same configuration with the outside services on the page's own origin. The page works that out itself, because it
 * may have come through another server.
 */
export const configurationScript = `${source}
Object.assign(__KIVO_ENV_CONFIG__, {
  envName: 'simulator',
  googleAnalytics: { id: 'G-SIMULATOR', uri: location.origin + '/analytics/tag.js' },
});
Object.assign(__KIVO_ENV_CONFIG__.oauth, {
  authorizeEndpoint: location.origin + '/oauth2/authorize',
  logoutEndpoint: location.origin + '/oauth2/logout',
  tokenRevokeEndpoint: location.origin + '/api/logout',
  tokenEndpoint: location.origin + '/oauth2/token',
  authorizationRedirectUri: location.origin + '/$LANG/auth/authorize',
});
`;
