import { Injectable } from '@angular/core';
import { jwtDecode } from 'jwt-decode';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { asText, storedItem } from '../../base/stored-item';
import { OAuthToken, StoredToken, fromStoredToken, toStoredToken } from './oauth-token';

export interface TokenPayload {
  sub?: string;
  email?: string;
  name?: string;
  kivo_homes?: { id: number }[];
}

/** The only code that reads or writes the stored token. A record that cannot be read counts as none. */
@Injectable({ providedIn: 'root' })
export class TokenStorageService {
  static readonly TOKEN_KEY = 'ngStorage-token';
  private readonly item = storedItem('local', TokenStorageService.TOKEN_KEY, asText);

  /** The first home of the list; 0 means that there is none yet. */
  static extractHomeId(homes: TokenPayload['kivo_homes']): number {
    return homes?.[0]?.id ?? 0;
  }

  hasToken(): boolean {
    return this.loadTokenAsJson() !== undefined;
  }

  hasRefreshToken(): boolean {
    return !!this.loadTokenAsJson()?.refresh_token;
  }

  loadToken(): OAuthToken {
    const stored = this.loadTokenAsJson();
    if (!stored) throw new Error('no token persisted yet');
    return fromStoredToken(stored);
  }

  loadAccessToken(): string {
    return this.loadToken().accessToken;
  }

  loadRefreshToken(): string | undefined {
    return this.loadToken().refreshToken;
  }

  loadAccessTokenExpiry(): Date | undefined {
    const { expiresAt } = this.loadToken();
    return expiresAt ? new Date(expiresAt) : undefined;
  }

  saveToken(token: OAuthToken): void {
    this.item.set(JSON.stringify(toStoredToken(token)));
  }

  updateAccessToken(accessToken: string): void {
    this.saveToken({ ...(this.hasToken() ? this.loadToken() : {}), accessToken });
  }

  deleteToken(): void {
    AppLogger.log('TokenStorageService', 'Deleting token')();
    this.item.remove();
  }

  loadRawToken(): string | undefined {
    return this.item.get();
  }

  loadTokenAsJson(): StoredToken | undefined {
    try {
      const stored = JSON.parse(this.loadRawToken() ?? 'null') as StoredToken | null;
      if (typeof stored?.access_token !== 'string') return undefined;
      jwtDecode(stored.access_token);
      return stored;
    } catch {
      return undefined;
    }
  }

  loadTokenPayload(): TokenPayload {
    return jwtDecode<TokenPayload>(this.loadAccessToken());
  }

  getPayloadProp<K extends keyof TokenPayload>(name: K): TokenPayload[K] {
    return this.loadTokenPayload()[name];
  }

  getHomeId(): number {
    return TokenStorageService.extractHomeId(this.getPayloadProp('kivo_homes'));
  }
}
