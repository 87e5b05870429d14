/*
 * Tests the chat page together with the real service and client library, and replaces only the
 * library's global function and the services around it. What the chat is told is read from the
 * calls to that function, and what the page does from the leave and showError mocks. Each test
 * opens pages through openChat() or creates them directly when the visit is meant to end early.
 */
import { TestBed } from '@angular/core/testing';
import { Subject, of, throwError } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { HomeFacade } from '../../core/home/home.facade';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { IntercomMessengerContainerComponent } from './intercom-messenger-container.component';

const home = {
  id: 7,
  generation: 'LINE_LUMO',
  dateCreated: '2024-01-02',
  skills: ['SORVO'],
  contactDetails: { email: 'home@example.org', phone: '1' },
  enabledFeatures: ['A'],
};

/**
 * A plain Subject keeps no value, so a home must be sent after a page has subscribed.
 */
let home$: Subject<object>;
let account: Record<'getUser' | 'getIntercomHash', ReturnType<typeof vi.fn>>;
const leave = vi.fn();
const showError = vi.fn();
/** The chat service's own function in the page; its client library talks to nothing else. */
const service = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  // Only Date is faked. Real timers keep running, which waitFor and the service's time limit rely
  // on.
  vi.useFakeTimers({ now: Date.parse('2025-07-01T09:05:06Z'), toFake: ['Date'] });
  // With this global in place loadChat() resolves at once and adds no script to the page.
  vi.stubGlobal('Intercom', service);
  home$ = new Subject();
  account = {
    getUser: vi.fn(() => of({ email: 'ann@example.org', name: 'Ann' })),
    getIntercomHash: vi.fn(() => of({ user_id: 'u1', messenger_hmac: 'signed' })),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: AccountService, useValue: account },
      { provide: HomeFacade, useValue: { home$ } },
      { provide: PublicTariffAPI, useValue: { isAccountLinkedToHome$: of(true) } },
      {
        provide: ErrorModalService,
        useValue: { showHttpErrorModal: showError, afterDialogs: () => of(undefined) },
      },
      { provide: StackRouter, useValue: { canPop: () => true, popRouteIfActiveOrHistoryBack: leave } },
    ],
  });
});

/**
 * Each entry keeps the command's name at index 0, so its payload is at index 1.
 */
const calls = (operation: string): unknown[][] => service.mock.calls.filter(([name]) => name === operation);

async function openChat() {
  const page = TestBed.createComponent(IntercomMessengerContainerComponent);
  home$.next(home);
  // The first chat fetches the client library, which takes a busy machine more than a second.
  await vi.waitFor(() => expect(calls('show')).toHaveLength(1));
  return page;
}

it('tells the chat who asks, and leaves its page once when the user closes it', async () => {
  const page = await openChat();
  expect(calls('update')[0][1]).toMatchObject({
    app_id: 'chat-id',
    user_hash: 'signed',
    email: 'ann@example.org',
    home_generation: '["LINE_LUMO"]',
    tariff_user: true,
    sorvo: true,
    equira: false,
    last_app_use: '01.07.2025, 11:05:06',
    feature_flags: '["A"]',
  });
  expect(calls('boot')).toEqual([['boot', { app_id: 'chat-id', user_hash: 'signed', hide_default_launcher: true }]]);

  // The callback that the page registered is called by hand, as the chat does when the user closes
  // it.
  const [[, onHide]] = calls('onHide') as [string, () => void][];
  onHide();
  onHide();
  page.destroy();
  expect(leave).toHaveBeenCalledOnce();
  // The page was left because the chat had closed, so destroying it must not send another hide.
  expect(calls('hide')).toEqual([]);
});

it('closes the chat with its page, tells it of changes, and opens it again without another signature', async () => {
  const page = await openChat();
  page.destroy();
  const [[, onHide]] = calls('onHide') as [string, () => void][];
  onHide();
  // One hide from the destroyed page, and no navigation when the chat then reports its closing.
  expect([calls('hide').length, leave.mock.calls.length]).toEqual([1, 0]);

  // The copy equals the first home and is filtered out; only the changed skills cause the second
  // update.
  home$.next({ ...home });
  home$.next({ ...home, skills: ['EQUIRA_HP'] });
  await vi.waitFor(() => expect(calls('update')).toHaveLength(2));
  expect(calls('update')[1][1]).toMatchObject({ sorvo: false, equira: true });

  // The service still follows the introduction, so its last value is replayed inside the
  // constructor and the show is sent before destroy() runs.
  TestBed.createComponent(IntercomMessengerContainerComponent).destroy();
  expect(calls('show')).toHaveLength(2);
  expect(account.getIntercomHash).toHaveBeenCalledOnce();
});

it('leaves the page when the chat cannot start, and tries again next time', async () => {
  // The mocks answer synchronously, so the dialog and the leaving have both happened when the
  // constructor returns.
  account.getIntercomHash.mockReturnValueOnce(throwError(() => new Error('no signature')));
  TestBed.createComponent(IntercomMessengerContainerComponent);
  expect([leave.mock.calls.length, showError.mock.calls.length]).toEqual([1, 1]);
  // A missing user ends the introduction without a value, so the page is left through its
  // completion handler.
  account.getUser.mockReturnValueOnce(throwError(() => new Error('no user')));
  TestBed.createComponent(IntercomMessengerContainerComponent);
  expect(leave).toHaveBeenCalledTimes(2);
  // Neither failure is remembered: the shared introduction was reset and starts anew.
  (await openChat()).destroy();
});

it('opens the chat although an earlier visit ended before it was there', async () => {
  // No home has arrived yet, so destroying the page removes the only subscriber and the next visit
  // begins afresh.
  TestBed.createComponent(IntercomMessengerContainerComponent).destroy();
  (await openChat()).destroy();
});
