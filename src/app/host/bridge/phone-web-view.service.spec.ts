/*
 * Runs the web view service against a fake host and a fake stack router, and checks what each side
 * receives. A test makes the host before or after the service, depending on whether the host
 * should be there from the beginning. Messages go out through the service and are read from the
 * host's record; pushes of the host come back through listeners. The stack router and the list of
 * reports are shared by the tests, so the start helper must run before a test sets its own state.
 */
import { Location } from '@angular/common';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { FakeHost } from '../../../testing/fake-host';
import { StackRouter } from '../navigation/stack-router.service';
import { AppVersionOsAndBundleService } from './app-version-os-and-bundle.service';
import { rootFontSize } from './follow-ios-text-size';
import type { StackRouterTab } from './host-messages';
import { MetaDataService } from './meta-data.service';
import { PhoneWebViewService } from './phone-web-view.service';

/**
 * One object serves all tests. The start helper only sets active back to false, so a test that
 * depends on the other signals has to set them itself.
 */
const stackRouter = {
  active: signal(false),
  canPop: signal(false),
  activeTab: signal<StackRouterTab>('HOME'),
  onActiveTabItemChanged: new Subject<StackRouterTab>(),
  popRoute: vi.fn(async () => true),
  setActiveTab: vi.fn(async () => true),
  cancelNavigation: vi.fn(() => false),
  historyBack: vi.fn(),
};
const reports: string[] = [];

/**
 * Sets up a web view on the home page. System and version are set before the service is created,
 * and reports are collected from before that moment, so that nothing reported during its
 * construction is missed.
 */
function start(os: 'ANDROID' | 'IOS', version: string): PhoneWebViewService {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  history.replaceState(null, '', '/en/web-view/home');
  // Emptied in place, because the array is a constant shared by all tests.
  reports.length = 0;
  stackRouter.active.set(false);
  TestBed.configureTestingModule({
    providers: [
      { provide: StackRouter, useValue: stackRouter },
      { provide: IS_WEBVIEW, useValue: true },
    ],
  });
  TestBed.inject(KibanaReportingService).reports$.subscribe(({ report }) => reports.push(report.message));
  const hostData = TestBed.inject(AppVersionOsAndBundleService);
  hostData.setOs(os);
  hostData.setVersion(version);
  return TestBed.inject(PhoneWebViewService);
}

describe('messages to the host', () => {
  it('reach a host that is late, on both systems', async () => {
    vi.useFakeTimers();
    const service = start('IOS', '8.0');
    const result = service.sendMessageToMobile('openUrl', { url: 'a' });
    // There is no host yet when the message is sent. It appears after 250 ms, and the message must
    // have been delivered by 350 ms.
    await vi.advanceTimersByTimeAsync(250);
    const host = new FakeHost('IOS');
    await vi.advanceTimersByTimeAsync(100);
    expect(await result).toEqual({ success: true });
    expect(host.received).toEqual([{ name: 'openUrl', payload: { url: 'a' } }]);
    expect(reports).toEqual(['Info: [WebView]: Found webToMobile handler after 2 retries']);
  });

  it('fail with a result, and with a report where it matters', async () => {
    vi.useFakeTimers();
    const service = start('ANDROID', '8.60');
    // No host is ever made here, so both calls run out of retries within the 600 ms below. They
    // resolve with a failure instead of rejecting.
    const failures = Promise.all([
      service.sendMessageToMobile('closeWindow'),
      service.sendMessageToMobile('registerDevice', { deviceSerial: 'D1', authCode: '4711' }),
    ]);
    await vi.advanceTimersByTimeAsync(600);
    const failureReason = 'no webToMobile handler found after 3 retries';
    expect(await failures).toEqual([
      { success: false, failureReason },
      { success: false, failureReason },
    ]);
    // Only closeWindow is on the service's list of failures to report, so registerDevice leaves no
    // entry here.
    expect(reports).toEqual([`Error: [WebView]: Failed to call closeWindow(). Failure reason: ${failureReason}`]);
    // The auth code was part of a failed message, and must not end up in the logs through that
    // failure.
    expect(AppLogger.getRecentLogs()).not.toContain('4711');
  });

  it('are answered later by their id on Android, each by its own answer', async () => {
    const host = new FakeHost();
    const service = start('ANDROID', '8.60');
    const calls = ['a', 'b'].map((key) => service.sendAsyncMessageToMobile('retrieveItem', { key }));
    // Both calls must be out before the first answer, or the test would not show that they can
    // overlap.
    await vi.waitFor(() => expect(host.received).toHaveLength(2));
    const [a, b] = host.payloadsOf('callMethodAsync') as { messageId: string; payload: string }[];
    expect(a).toMatchObject({ name: 'retrieveItem', payload: '{"key":"a"}' });
    const answer = (messageId: string, data: string) =>
      host.push('respondToAsyncMessage', { messageId, payload: { success: true, payload: { data } } });
    // An id that nobody waits for must neither throw nor settle one of the open calls. The two
    // real answers then arrive in reverse order, and each must still reach its own call.
    answer('unknown', 'x');
    answer(b.messageId, 'of b');
    answer(a.messageId, 'of a');
    expect((await Promise.all(calls)).map(({ payload }) => payload?.data)).toEqual(['of a', 'of b']);
  });

  it('have failed when the answer is empty', async () => {
    const host = new FakeHost();
    const service = start('ANDROID', '8.60');
    const call = service.sendAsyncMessageToMobile('getAllStoreProducts', {});
    await vi.waitFor(() => expect(host.received).toHaveLength(1));
    const [{ messageId }] = host.payloadsOf('callMethodAsync') as { messageId: string }[];
    // The id alone satisfies the form check, so the message gets through and settles the call,
    // which then counts as failed for want of a payload.
    host.push('respondToAsyncMessage', { messageId });
    expect(await call).toEqual({ success: false });
  });

  it('give up on an answer after 30 seconds and tell the host', async () => {
    vi.useFakeTimers();
    const host = new FakeHost();
    const service = start('ANDROID', '8.60');
    // The expectation is attached before the clock moves. Otherwise the promise would reject while
    // nobody handles it, and the run would count an unhandled rejection.
    const failure = expect(service.sendAsyncMessageToMobile('getAllStoreProducts', {})).rejects.toThrow(
      /^\[WebView]: Async message "getAllStoreProducts" with ID .* timed out while waiting for response. Payload: {}$/,
    );
    // One millisecond beyond the limit of 30 seconds.
    await vi.advanceTimersByTimeAsync(30_001);
    await failure;
    expect(host.payloadsOf('asyncMessageNotRespondedTo')).toMatchObject([{ name: 'getAllStoreProducts' }]);
  });

  it('wait for each other on old hosts, whose answers have no id', async () => {
    const host = new FakeHost();
    const service = start('ANDROID', '7.44');
    const calls = ['a', 'b'].map((key) => service.sendAsyncMessageToMobile('retrieveItem', { key }));
    for (const key of ['a', 'b']) {
      // The second request must only show up once the first is answered. Without an id, the order
      // is all that ties an answer to its call, so the loop waits for each key before it answers
      // that key.
      await vi.waitFor(() => expect(host.payloadsOf('retrieveItem').at(-1)).toEqual({ key }));
      host.push('onRetrieveItem', { data: `of ${key}` });
    }
    expect((await Promise.all(calls)).map(({ payload }) => payload?.data)).toEqual(['of a', 'of b']);
  });
});

// Here the second call does not wait for the first, unlike the storage calls on an old host. Both
// requests are out before any answer, and the one state that the host pushes settles both.
it('tries again at once to join the network of a device, also on an old host that has not answered', async () => {
  const host = new FakeHost();
  const service = start('ANDROID', '9.0');
  const tries = [1, 2].map(() => service.sendAsyncMessageToMobile('connectToWifiDevice', { deviceSerial: 'NV1' }));
  await vi.waitFor(() => expect(host.payloadsOf('connectToWifiDevice')).toHaveLength(2));
  host.push('connectToWifiDeviceState', { deviceSerial: 'NV1', success: true });
  expect(await Promise.all(tries)).toMatchObject([{ success: true }, { success: true }]);
});

describe('messages from the host', () => {
  it('wait for their first listener, the newest one only', () => {
    const service = start('ANDROID', '8.60');
    const host = new FakeHost();
    const heard: unknown[] = [];
    // Nobody listens yet, so the second link replaces the first as the one being held.
    host.push('onDeepLink', { url: '1' });
    host.push('onDeepLink', { url: '2' });
    const links = service.listenToMobileMessage('onDeepLink');
    // The first subscriber takes link 2 out of the channel, so the second one hears nothing until
    // link 3 is pushed to both.
    links.subscribe(({ url }) => heard.push(`first ${url}`));
    links.subscribe(({ url }) => heard.push(`second ${url}`));
    host.push('onDeepLink', { url: '3' });
    host.push('onItemUpdated', { key: 'old' });
    // With true as second argument the listener skips what was held before it came, so the key
    // "old" is missing from the list below.
    service.listenToMobileMessage('onItemUpdated', true).subscribe(({ key }) => heard.push(key));
    expect(heard).toEqual(['first 2', 'first 3', 'second 3']);
  });

  it('are dropped when their form is wrong, and only named in the report', () => {
    const service = start('ANDROID', '8.60');
    const host = new FakeHost();
    const heard = vi.fn();
    service.listenToMobileMessage('onNewAccessToken').subscribe(heard);
    // An access token message must be an object with a text in accessToken. A bare string and a
    // missing payload both fail that check.
    host.push('onNewAccessToken', 'secret text');
    host.push('onNewAccessToken');
    expect(heard).not.toHaveBeenCalled();
    expect(reports[0]).toBe('Error: [WebView]: Message from mobile has an unexpected form: onNewAccessToken');
    expect(AppLogger.getRecentLogs()).not.toContain('secret text');
    // Even null in place of a message gives an empty object back to the host instead of an
    // exception.
    expect(window.kivoMessages?.mobileToWeb(null as never)).toEqual({});
  });
});

/**
 * Where the user is when the back button is pressed. What a row leaves out falls back to the home
 * tab, the home path, position 0 and nothing to pop.
 */
interface Place {
  active: boolean;
  canPop?: boolean;
  tab?: StackRouterTab;
  path?: string;
  position?: number;
}

// Each row gives a label, the place, the expected didGoBack and the router method that must have
// been called. Rows without a method only check the answer. The third and fourth rows share one
// place and differ only in whether a navigation could be cancelled.
it.each<[string, Place, boolean, string?]>([
  ['a page below', { active: true, canPop: true }, true, 'popRoute'],
  ['another tab', { active: true, tab: 'SETTINGS' }, true, 'setActiveTab'],
  ['the first page of all', { active: true }, false],
  ['the first page of all, with another on its way', { active: true }, true, 'cancelNavigation'],
  ['the home screen without stacks', { active: false }, false],
  ['a page without stacks', { active: false, path: 'setup', position: 1 }, true, 'historyBack'],
  ['its first page without stacks', { active: false, path: 'setup' }, false],
])('answers the back button on %s', async (_where, at, didGoBack, operation) => {
  const { active, canPop = false, tab = 'HOME', path = 'home', position = 0 } = at;
  const host = new FakeHost();
  start('ANDROID', '8.60');
  // A page that the user has come back from stays in the history.
  history.pushState(null, '', `/en/web-view/${path}`);
  // Writes the page id that Angular's router keeps in the history state. Position 1 stands for a
  // page with another one below it, position 0 for the first.
  TestBed.inject(Location).replaceState('', '', { ɵrouterPageId: position });
  // Set for every row, so that the true of the one row does not carry over into the next.
  stackRouter.cancelNavigation.mockReturnValue(operation === 'cancelNavigation');
  stackRouter.active.set(active);
  stackRouter.canPop.set(canPop);
  stackRouter.activeTab.set(tab);
  host.push('goBack');
  await vi.waitFor(() =>
    expect(host.payloadsOf('goBackResponse')).toEqual([{ didGoBack, hasStackNavigation: active }]),
  );
  // The cast only picks one method's type for the lookup; the text may name any of the mocked
  // methods.
  if (operation) expect(stackRouter[operation as 'popRoute']).toHaveBeenCalled();
});

it('keeps answering the back button after a page that does not open', async () => {
  const host = new FakeHost();
  start('ANDROID', '8.60');
  stackRouter.active.set(true);
  stackRouter.canPop.set(true);
  // Only the first call rejects. The first press is therefore answered with false and the second
  // with true, which would never arrive if the error had ended the subscription to the button.
  stackRouter.popRoute.mockRejectedValueOnce(new Error('chunk is gone'));
  for (const didGoBack of [false, true]) {
    host.push('goBack');
    await vi.waitFor(() =>
      expect(host.payloadsOf('goBackResponse').at(-1)).toEqual({ didGoBack, hasStackNavigation: true }),
    );
  }
});

it('starts with a handshake and keeps the record of its run over a reload', async () => {
  const host = new FakeHost('IOS');
  // The reported version 8.61 differs from the 8.60 of the start, so the session record below
  // shows whether the answer was taken over.
  host.answers['onWebAppReady'] = () => ({
    success: true,
    payload: { metaData: { mobileDeviceId: 5, device: { version: '8.61' }, analyticsConsentGranted: false } },
  });
  const service = start('IOS', '8.60');
  service.activate(true);
  // The record is stored before the handshake, because the handshake only refreshes system and
  // version in it and leaves the address as it is.
  service.storeSessionData('web-view/home?os=IOS');
  await service.onWebAppReady();
  // The month counts from 1. The hour may be any number, since it follows the time zone of the
  // machine that runs the test.
  expect(host.payloadsOf('onWebAppReady')).toEqual([{ version: expect.stringMatching(/^2025\.3\.5\.\d+\.7$/) }]);
  const metaData = TestBed.inject(MetaDataService);
  const seen: unknown[] = [];
  metaData.mobileDeviceId$.subscribe((id) => seen.push(id));
  metaData.isAnalyticsConsentGranted$.subscribe((granted) => seen.push(granted));
  // Both values arrive at once on subscribing, though the host sent them earlier.
  expect(seen).toEqual([5, false]);
  expect(service.getSessionData()).toMatchObject({
    id: service.webViewId,
    url: 'web-view/home?os=IOS',
    entryUrl: '/web-view/home',
    isHomeWebView: true,
    appVersion: '8.61',
  });
  expect([...document.body.classList]).toEqual(['no-selection', 'webview', 'webview--full-screen']);

  // A new test module makes new services while the stored session stays, which is what a reload
  // does. The page is now another one, yet id, first page and home flag must come from the record.
  TestBed.resetTestingModule();
  const reloaded = start('IOS', '8.60');
  history.replaceState(null, '', '/en/web-view/consents');
  reloaded.activate(false);
  expect([reloaded.webViewId, reloaded.isHomeWebView, reloaded.isOnEntryUrl()]).toEqual([
    service.webViewId,
    true,
    false,
  ]);
});

it('closes itself from its first page, and does as a browser does elsewhere', async () => {
  const host = new FakeHost();
  const service = start('ANDROID', '8.60');
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  // Not activated yet, so the link opens in the browser and the host hears nothing.
  service.openUrl('https://example.org');
  expect(open).toHaveBeenCalledWith('https://example.org', '_blank', 'noopener');
  service.activate(false);
  // Activation has just made the current page the entry page and no stacks are active, so going
  // back means closing.
  service.goBack();
  service.openUrl(' https://example.org ');
  await vi.waitFor(() => expect(host.received).toHaveLength(2));
  expect(host.received).toEqual([
    { name: 'closeWindow' },
    { name: 'openUrl', payload: { url: 'https://example.org' } },
  ]);
});

it('hands a renewed token to those who wait for one', async () => {
  const host = new FakeHost();
  const service = start('ANDROID', '8.60');
  const tokens: string[] = [];
  // The token reaches this listener although the host gave it as an answer and did not push it.
  service.listenToMobileMessage('onNewAccessToken').subscribe(({ accessToken }) => tokens.push(accessToken));
  host.answers['renewAccessToken'] = () => ({ success: true, payload: { accessToken: 't1' } });
  expect(await service.renewAccessToken()).toBe(true);
  host.answers['renewAccessToken'] = () => ({ success: false, failureReason: 'offline' });
  expect(await service.renewAccessToken()).toBe(false);
  expect(tokens).toEqual(['t1']);
  // The s flag is needed because the details of this report contain a line break.
  expect(reports[0]).toMatch(/Failure reason: offline\. Last time visible: .*, ID: .*\.$/s);
});

// The size is one pixel less than the measured height, 23 giving 22, but does not fall below 16: a
// height of 12 still gives 16.
it.each([
  [17, 16],
  [23, 22],
  [12, 16],
])('grows with the text of the phone: %i px gives %i px', (probeHeight, fontSize) => {
  expect(rootFontSize(probeHeight)).toBe(fontSize);
});
