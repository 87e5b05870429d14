import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { HOME, exchange } from '../../../testing/backend';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { HomeService } from '../home/home.service';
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
  TestBed.configureTestingModule({ providers: [provideCoreStoreForTests(), UsersSettingsService] });
  backend = TestBed.inject(HttpTestingController);
  service = TestBed.inject(UsersSettingsService);
});

it('keeps the invitations in the order in which they were sent', () => {
  let tokens: string[] = [];
  TestBed.inject(PeopleFacade)
    .loadData(true)
    .subscribe(([, invitations]) => (tokens = invitations.map(({ token }) => token)));
  requestTo('GET /users').flush([]);
  requestTo('GET /invitations').flush([sentOn(3), sentOn(1)]);
  service.sendInvitation('clara@example.org').subscribe();
  requestTo('POST /invitations').flush(sentOn(2));
  expect(tokens).toEqual(['invite-1', 'invite-2', 'invite-3']);

  service.revokeInvitation('invite-1');
  expect(service.isSending$.value).toBe(true);
  requestTo('DELETE /invitations/invite-1').flush(null);
  expect([service.isSending$.value, tokens]).toEqual([false, ['invite-2', 'invite-3']]);
});

it.each([
  [{ errors: [{ code: 'userAlreadyInvited' }, { code: 'userAlreadyInHome' }] }, 'userAlreadyInvited'],
  [{ errors: [{ code: 'somethingElse' }] }, expect.objectContaining({ status: 422 })],
  [{ errors: [] }, expect.objectContaining({ status: 422 })],
  [null, expect.objectContaining({ status: 422 })],
])('tells why an invitation is refused: %j', (body, reason) => {
  const failed = vi.fn();
  service.sendInvitation('clara@example.org').subscribe({ error: failed });
  requestTo('POST /invitations').flush(body, { status: 422, statusText: 'Unprocessable' });
  expect(failed).toHaveBeenCalledExactlyOnceWith(reason);
  expect(service.isSending$.value).toBe(false);
});

it('keeps a strange address within its path', () => {
  const api = TestBed.inject(SettingsApiService);
  expect(exchange(api.removeUser('a/b?+c@example.org')).sent[1]).toBe(`${HOME}/users/a%2Fb%3F%2Bc@example.org`);
});

it.each([
  (api: SettingsApiService) => api.removeUser('ben@example.org'),
  (api: SettingsApiService) => api.removeInvitation('invite-1'),
  (api: SettingsApiService) => api.removeMobileDevice(1),
  () => TestBed.inject(HomeService).deleteHome(),
])('takes for removed what is gone already: %s', (remove) => {
  const removed = vi.fn();
  remove(TestBed.inject(SettingsApiService)).subscribe(removed);
  backend.expectOne({ method: 'DELETE' }).flush(null, { status: 404, statusText: 'Not Found' });
  expect(removed).toHaveBeenCalledOnce();
});
