import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, map, take } from 'rxjs';
import { environment } from '../../base/environment';
import { isNumber } from '../../base/values';
import { AccountService } from './account.service';

/** The addresses of the backends. Paths begin with "/" or are empty. */
@Injectable({ providedIn: 'root' })
export class ApiMetaService {
  private readonly account = inject(AccountService);
  private readonly http = inject(HttpClient);

  readonly plexaApiBaseUrl = `${environment.plexaApiEndpoint}/v2`;
  readonly wendoApiBaseUrl = environment.wendoEndpoint;
  readonly userManagementApiBaseUrl = `${environment.userManagementApiEndpoint}/api`;
  readonly tariffApiBaseUrl = `${environment.tariffApiEndpoint}/api`;

  buildHomeUrl(path: string, homeId?: number): string {
    return `${this.plexaApiBaseUrl}/homes/${this.homeOf(homeId)}${path}`;
  }

  buildWendoHomeUrl(path: string, homeId?: number): string {
    return `${this.wendoApiBaseUrl}/homes/${this.homeOf(homeId)}${path}`;
  }

  /** A successful answer means that the address is already registered. */
  signupCheck(email: string): Observable<unknown> {
    return this.http.post(`${this.plexaApiBaseUrl}/signupCheck`, { email, scope: 'home' });
  }

  private homeOf(homeId: number | undefined): number | undefined {
    return isNumber(homeId) ? homeId : this.account.homeId;
  }

  // Nothing uses what follows. It completes what is offered here.

  buildHomeUrlAsync(path: string): Observable<string> {
    return this.account.homeId$.pipe(
      take(1),
      map((homeId) => this.buildHomeUrl(path, homeId)),
    );
  }
}
