import { inject } from '@angular/core';
import { firstValueFrom, skip } from 'rxjs';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { quietly } from '../../base/quietly';
import { awakeMinutes$ } from '../../base/time/clock-ticks';
import { AuthService } from './auth.service';
import { OAuthService } from './oauth.service';

/** Longer than a refresh may last. */
const LONGEST_TURN_MINUTES = 5;

/** For pages that share a stored token. Its refresh token is good for one use, so they refresh it one at a time. */
export abstract class RefreshingAuthService extends AuthService {
  protected readonly oauth = inject(OAuthService);

  /** Goes on with the token that another page or the phone app has stored. */
  protected abstract adoptStored(): void;
  protected abstract use(accessToken: string): void;

  protected async renewStored(old: string | undefined): Promise<void> {
    const renew = (): Promise<void> => this.renewNow(old);
    if (!navigator.locks) return renew();
    const waiting = new AbortController();
    const { signal } = waiting;
    // A page that the browser has frozen in the middle of its refresh would keep the others waiting for ever.
    const patience = awakeMinutes$.pipe(skip(LONGEST_TURN_MINUTES - 1)).subscribe(() => waiting.abort());
    try {
      await navigator.locks.request('kivo-token-refresh', { signal }, renew);
    } catch (error) {
      if ((error as Error).name !== 'AbortError') throw error;
      await renew();
    } finally {
      patience.unsubscribe();
    }
  }

  private async renewNow(old: string | undefined): Promise<void> {
    const storage = this.tokenStorage;
    const isWebApp = this.isMode('WebApp');
    const sent = storage.loadTokenAsJson();
    // Another page was first: its refresh token has replaced ours. The phone app does not say when its tokens expire.
    const hasExpired = isWebApp && Date.parse(sent?.expires_at ?? '') < Date.now();
    if (!sent || (sent.access_token !== old && !hasExpired)) return this.adoptStored();
    const isStillOurs = (): boolean =>
      storage.loadTokenAsJson()?.refresh_token === sent.refresh_token && !this.hasEnded;
    try {
      const answer = quietly(() => firstValueFrom(this.oauth.refresh(sent.refresh_token ?? '')));
      ReloadService.awaited = answer;
      const token = await answer;
      // After a sign-out the answer must not sign the user in again.
      if (!isStillOurs()) return this.adoptStored();
      this.afterTokenReceived(token, isWebApp);
      this.use(token.accessToken);
    } catch (error) {
      // The phone app may have given a token meanwhile.
      if (isStillOurs() && storage.loadAccessToken() === sent.access_token) throw error;
      this.adoptStored();
    }
  }
}
