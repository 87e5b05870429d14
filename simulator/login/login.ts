/*
 * Answers the requests of an OAuth 2 authorization code flow with PKCE. GET /oauth2/authorize
 * shows the login page, its POST stores a short-lived code and redirects back with it, and
 * /oauth2/token trades that code or a refresh token for new tokens. Codes and refresh tokens are
 * kept in the world that comes with the request, and looking one up there to trade it also deletes
 * it, so it works once.
 */
import { createHash, randomUUID } from 'node:crypto';
import type { FastifyInstance, FastifyReply } from 'fastify';
import { page } from '../http/page.ts';
import { found, Refusal } from '../http/refusal.ts';
import { configuration } from '../page/configuration.ts';
import { loginPage } from './login-page.ts';

/**
 * In milliseconds, as it is added to Date.now().
 */
const CODE_LIFE = 60_000;
/**
 * The two dots stand for a language part, as in /en/auth/authorize; the anchors refuse longer
 * paths.
 */
const RETURN_PATH = /^\/..\/auth\/authorize$/;

type Fields = Record<string, string | undefined>;

/**
 * A SHA-256 hash has 32 bytes, which base64url writes as 43 characters without padding; faultOf
 * checks for that length.
 */
const challengeOf = (verifier = '') => createHash('sha256').update(verifier).digest('base64url');

/** The login service: sign-in with a code and its proof, tokens that renew once each, and the way out. */
export function login(app: FastifyInstance): void {
  /** Only this application's own return page may receive codes. */
  const isReturnAddress = (address: string | undefined, host: string) => {
    // The URL constructor throws on a missing or relative address, so canParse goes first and such
    // an address ends as a mismatch.
    const url = URL.canParse(address ?? '') ? new URL(address!) : undefined;
    return url?.host === host && RETURN_PATH.test(url.pathname);
  };

  // Gives the first fault, or undefined when the fields are good. It runs for the page and again
  // for the posted form, because the hidden fields come back from the browser and may differ.
  const faultOf = (fields: Fields, host: string) => {
    if (!fields['client_id']) return 'client_id is missing.';
    if (fields['response_type'] !== 'code') return 'response_type must be "code".';
    if (fields['code_challenge_method'] !== 'S256' || !/^[\w-]{43}$/.test(fields['code_challenge'] ?? ''))
      return 'A code_challenge with the method S256 is needed.';
    return isReturnAddress(fields['redirect_uri'], host) ? undefined : 'redirect_uri is not registered.';
  };

  // The fault enters the markup as it is, so callers pass fixed texts and no part of the request.
  const refuse = (reply: FastifyReply, fault: string) =>
    reply
      .code(400)
      .type('text/html')
      .send(page('Sign-in refused', 'body { padding: 24px }', `<p>${fault}</p>`));

  app.get<{ Querystring: Record<string, string> }>('/oauth2/authorize', ({ query, host, world }, reply) => {
    const fault = faultOf(query, host);
    return fault ? refuse(reply, fault) : reply.type('text/html').send(loginPage(world, query));
  });

  app.post<{ Body: Fields }>('/oauth2/authorize', ({ body, host, world }, reply) => {
    const fault = faultOf(body, host) ?? (world.user(body['email'] ?? '') ? undefined : 'Nobody has this address.');
    if (fault) return refuse(reply, fault);
    const code = randomUUID();
    const redirectUri = body['redirect_uri']!;
    // The challenge and the return address are kept because the token request has to match both.
    world.codes.set(code, {
      email: body['email']!,
      challenge: body['code_challenge']!,
      redirectUri,
      expires: Date.now() + CODE_LIFE,
    });
    const target = new URL(redirectUri);
    // Setting a parameter keeps the others that the return address already has.
    target.searchParams.set('code', code);
    if (body['state'] !== undefined) target.searchParams.set('state', body['state']);
    // Status 303 makes the browser follow with a GET instead of posting the form again.
    return reply.redirect(target.href, 303);
  });

  app.post<{ Body: Fields | null }>('/oauth2/token', ({ body, world }, reply) => {
    const fields = body ?? {};
    const email = fields['grant_type'] === 'refresh_token' ? takeRefreshToken() : takeCode();
    const user = email && world.user(email);
    if (!user) return reply.code(400).send({ error: 'invalid_grant' });
    return world.issueTokens(user);

    function takeRefreshToken(): string | undefined {
      const token = fields['refresh_token'] ?? '';
      const owner = world.refreshTokens.get(token);
      // Deleted as soon as it is read: a second use finds no owner and gets invalid_grant.
      world.refreshTokens.delete(token);
      return owner;
    }

    function takeCode(): string | undefined {
      const grant = world.codes.get(fields['code'] ?? '');
      // The code goes before its proof is checked, so a wrong verifier uses it up as well.
      world.codes.delete(fields['code'] ?? '');
      const isProven =
        grant &&
        grant.expires > Date.now() &&
        grant.redirectUri === fields['redirect_uri'] &&
        grant.challenge === challengeOf(fields['code_verifier']);
      return isProven ? grant.email : undefined;
    }
  });

  // Support staff come with a token of their own, which this server cannot judge, and get one for a single home.
  app.post<{ Body: { homeId?: number } | null }>(
    `${configuration['userManagementApiEndpoint']}/api/support-agent/accessHome`,
    ({ body, headers, world }) => {
      if (!headers.authorization) throw new Refusal(401, 'unauthorized');
      // The tokens belong to the first user of the home; with an empty list, resident is undefined
      // and found answers 404.
      const [resident] = world.usersOf(Number(body?.homeId));
      return world.issueTokens(found(resident, 'home'), 'home.user basic.support');
    },
  );

  app.post<{ Body: { refreshToken?: string } | null }>('/api/logout', ({ body, world }) => {
    world.refreshTokens.delete(body?.refreshToken ?? '');
    return {};
  });

  app.get<{ Querystring: Fields }>('/oauth2/logout', ({ query, host }, reply) => {
    const target = query['post_logout_redirect_uri'];
    // The same test as at sign-in, so the way out also ends on the return page of this host.
    return isReturnAddress(target, host) ? reply.redirect(target!) : refuse(reply, 'This address is not registered.');
  });
}
