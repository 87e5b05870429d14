import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../http/rest-client.service';
import { unlessGone } from '../http/unless-gone';
import { Invitation, Person } from './person';

/** Users, invitations and phones of the home, and the deletion of the own account. */
@Injectable({ providedIn: 'root' })
export class SettingsApiService {
  private readonly rest = inject(RestClient);

  loadInvitations(): Observable<Invitation[]> {
    return this.rest.get('home', ['invitations'], { neverEmpty: true });
  }

  sendInvitation(email: string): Observable<Invitation> {
    return this.rest.post('home', ['invitations'], { email }, { dialog: [422], creates: true });
  }

  resendInvitation(token: string): Observable<unknown> {
    return this.rest.post('home', ['invitations', token, 'resend'], {}, { dialog: true, creates: true });
  }

  removeInvitation(token: string): Observable<unknown> {
    return this.rest.delete('home', ['invitations', token], { dialog: [404] }).pipe(unlessGone());
  }

  loadUsers(): Observable<Person[]> {
    return this.rest.get('home', ['users']);
  }

  removeUser(email: string): Observable<unknown> {
    return this.rest.delete('home', ['users', email], { dialog: [404, 422] }).pipe(unlessGone());
  }

  /** Deletes the account that the access token belongs to. */
  deleteUser(_user?: unknown): Observable<unknown> {
    return this.rest.delete('userManagement', ['user']);
  }

  removeMobileDevice(id: number): Observable<unknown> {
    return this.rest.delete('home', ['mobileDevices', id], { dialog: [404] }).pipe(unlessGone());
  }
}
