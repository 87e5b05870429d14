import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { HOME, exchange, provideTestBackend } from '../../../testing/backend';
import { AuthService } from '../sign-in/auth.service';
import { Invitation } from './person';
import { PeopleFacade } from './people.facade';
import { SettingsApiService } from './settings-api.service';
import { UsersSettingsService } from './users-settings.service';

const sentOn = (day: number): Invitation => {
  const firstSent = `2025-03-0${day}T10:00:00Z`;
  return { token: `invite-${day}`, email: 'clara@example.org', firstSent, lastSent: firstSent };
};

let backend: HttpTestingController;
let service: UsersSettingsService;
beforeEach(() => {
  const auth = { provide: AuthService, useValue: { getAccessToken: () => NEVER } };
  TestBed.configureTestingModule({
    providers: [
      { provide: PeopleFacade, useValue: { applyChange: vi.fn() } },
      provideTestBackend(),
      auth,
      UsersSettingsService,
    ],
  });
  backend = TestBed.inject(HttpTestingController);
  service = TestBed.inject(UsersSettingsService);
});

it('keeps the invitations in the order in which they were sent', () => {
  service.loadInvitations();
  backend.expectOne(`${HOME}/invitations`).flush([sentOn(3), sentOn(1)]);
  exchange(service.sendInvitation('clara@example.org'), sentOn(2));
  const tokens = () => service.invitations$.value?.map(({ token }) => token);
  expect(tokens()).toEqual(['invite-1', 'invite-2', 'invite-3']);

  service.revokeInvitation('invite-1');
  expect(service.isSending$.value).toBe(true);
  backend.expectOne(`${HOME}/invitations/invite-1`).flush(null);
  expect([service.isSending$.value, tokens()]).toEqual([false, ['invite-2', 'invite-3']]);
});

it.each([
  [{ errors: [{ code: 'userAlreadyInvited' }, { code: 'userAlreadyInHome' }] }, 'userAlreadyInvited'],
  [{ errors: [{ code: 'somethingElse' }] }, expect.objectContaining({ status: 422 })],
  [{ errors: [] }, expect.objectContaining({ status: 422 })],
  [null, expect.objectContaining({ status: 422 })],
])('tells why an invitation is refused: %j', (body, reason) => {
  const failed = vi.fn();
  service.sendInvitation('clara@example.org').subscribe({ error: failed });
  backend.expectOne(`${HOME}/invitations`).flush(body, { status: 422, statusText: 'Unprocessable' });
  expect(failed).toHaveBeenCalledExactlyOnceWith(reason);
  expect([service.isSending$.value, service.invitations$.value]).toEqual([false, null]);
});

it('keeps a strange address within its path, and waits with the account for a token', () => {
  const api = TestBed.inject(SettingsApiService);
  expect(exchange(api.removeUser('a/b?+c@example.org')).sent[1]).toBe(`${HOME}/users/a%2Fb%3F%2Bc@example.org`);
  api.deleteUser().subscribe();
  backend.verify();
});
