import { Injectable } from '@angular/core';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { NO_AUTH_TOKEN } from '../../base/start-mode';
import { AuthMode, AuthService } from './auth.service';

/** The demo home, and pages opened without a signed-in user. */
@Injectable()
export class AuthNoAuthService extends AuthService {
  private readonly CLASS_NAME = 'AuthNoAuthService';

  override getMode(): AuthMode {
    return 'NoAuth';
  }

  override canActivate(): boolean {
    this.accessTokenSubject.next(NO_AUTH_TOKEN);
    return true;
  }

  override renewAccessToken(): void {
    AppLogger.warn(this.CLASS_NAME, 'Triggering renewAccessToken in NoAuth mode should not happen.')();
    // Whoever waits goes on with the only token there is.
    this.accessTokenSubject.next(NO_AUTH_TOKEN);
  }
}
