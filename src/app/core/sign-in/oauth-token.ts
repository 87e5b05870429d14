/** The token record. Inside the phone app it often holds the access token alone. */
export interface OAuthToken {
  accessToken: string;
  expiresIn?: number;
  /** ISO 8601 in UTC. */
  expiresAt?: string;
  refreshToken?: string;
  scope?: string;
  tokenType?: string;
}

export interface StoredToken {
  access_token: string;
  expires_in?: number;
  expires_at?: string;
  refresh_token?: string;
  scope?: string;
  token_type?: string;
}

/** What the login service answers. */
export type TokenReply = Omit<StoredToken, 'expires_at'> & { expires_in: number };

export const fromStoredToken = (stored: StoredToken): OAuthToken => ({
  accessToken: stored.access_token,
  expiresIn: stored.expires_in,
  expiresAt: stored.expires_at,
  refreshToken: stored.refresh_token,
  scope: stored.scope,
  tokenType: stored.token_type,
});

export const toStoredToken = (token: OAuthToken): StoredToken => ({
  access_token: token.accessToken,
  expires_in: token.expiresIn,
  expires_at: token.expiresAt,
  refresh_token: token.refreshToken,
  scope: token.scope,
  token_type: token.tokenType,
});

export const fromTokenReply = (reply: TokenReply, now = Date.now()): OAuthToken =>
  fromStoredToken({ ...reply, expires_at: new Date(now + reply.expires_in * 1000).toISOString() });
