/*
 * Checks where usage events go, to the web tag or to the host, and what they contain. A stubbed
 * gtag and a FakeHost record the calls. The service sends one event by itself when the application
 * is visible, and sends it asynchronously, which several tests have to allow for.
 */
import { TestBed } from '@angular/core/testing';
import { FakeHost } from '../../../testing/fake-host';
import { providePhone } from '../provide-phone';
import { AnalyticsService } from './analytics.service';

/**
 * Matches the event that the service sends by itself.
 */
const shown = expect.objectContaining({ event_label: 'inForeground' }) as object;

it('sends events to the web tag, or to the host that takes them', async () => {
  const host = new FakeHost();
  const gtag = vi.fn();
  vi.stubGlobal('gtag', gtag);
  TestBed.configureTestingModule({ providers: [providePhone()] });
  const analytics = TestBed.inject(AnalyticsService);
  // That first event passes through a scheduler, so it has not been sent yet when inject returns.
  await vi.waitFor(() => expect(gtag).toHaveBeenCalled());
  expect(gtag).toHaveBeenCalledWith('event', 'shown', shown);
  analytics.setEnabledFeatures(['ZV_PAYWALL_B', 'OTHER', 'ZV_PAYWALL_A']);
  analytics.trackClickEvent('tariff', { event_label: 'x' });
  // OTHER is dropped because it is not among the features to send; the rest keep the order in
  // which they were set.
  const parameters = { event_label: 'x', event_category: 'tariff', enabled_features: 'ZV_PAYWALL_B,ZV_PAYWALL_A' };
  expect(gtag).toHaveBeenLastCalledWith('event', 'clicked', parameters);

  // From here on events go to the host, and setCustomMap does nothing.
  analytics.initializeNativeGoogleAnalyticsLogging();
  analytics.setCustomMap();
  analytics.trackEvent('page_view');
  await vi.waitFor(() => expect(host.received).toHaveLength(1));
  const [{ name, parameters: text }] = host.payloadsOf('logAnalyticsEvent') as { name: string; parameters: string }[];
  expect([name, JSON.parse(text)]).toEqual(['page_view', { enabled_features: 'ZV_PAYWALL_B,ZV_PAYWALL_A' }]);
  // Still the two from before, "shown" and "clicked": page_view went to the host alone. The "set"
  // commands are filtered out.
  expect(gtag.mock.calls.filter(([command]) => command === 'event')).toHaveLength(2);
});

it('tells the web tag no secret of the address, also for the events that the tag sends by itself', () => {
  const gtag = vi.fn();
  vi.stubGlobal('gtag', gtag);
  TestBed.configureTestingModule({});
  const analytics = TestBed.inject(AnalyticsService);
  for (const [address, told] of [
    ['/en/main/settings/home/people/invites/abc', '/en/main/settings/home/people/invites/***'],
    ['/en/main/home', '/en/main/home'],
  ]) {
    history.replaceState(null, '', address);
    analytics.trackEvent('page_view');
    // The masked location has to be set before the event, as the tag adds it to what follows.
    expect(gtag.mock.calls.slice(-2)).toEqual([
      ['set', { page_location: location.origin + told }],
      ['event', 'page_view', { enabled_features: '' }],
    ]);
  }
});

it('tells the host that takes events also of the first one', async () => {
  const host = new FakeHost();
  TestBed.configureTestingModule({ providers: [providePhone()] });
  // Called in the same turn as the creation, so the host is chosen before the first event goes
  // out.
  TestBed.inject(AnalyticsService).initializeNativeGoogleAnalyticsLogging();
  await vi.waitFor(() => expect(host.payloadsOf('logAnalyticsEvent')).toHaveLength(1));
  const [{ parameters }] = host.payloadsOf('logAnalyticsEvent') as { parameters: string }[];
  expect(JSON.parse(parameters)).toEqual(shown);
});

it('loads the web tag once for a user who has agreed, and not while the address holds a secret', () => {
  vi.useFakeTimers();
  const tags = () => document.head.querySelectorAll('script[src^="/analytics/tag.js"]').length;
  TestBed.configureTestingModule({});
  const analytics = TestBed.inject(AnalyticsService);
  analytics.initializeGoogleAnalyticsForWeb();
  history.replaceState(null, '', '/en/tariff/verify?token=abc');
  // Nothing may load before loadWebTag is called, however long it takes.
  vi.advanceTimersByTime(9000);
  analytics.loadWebTag();
  // Three checks at 3000 ms each find the token in the address and skip the loading.
  vi.advanceTimersByTime(9000);
  expect(tags()).toBe(0);
  history.replaceState(null, '', '/en/main/home');
  vi.advanceTimersByTime(3000);
  // The script has been loaded by now. The second call starts no new timer, because the old
  // timer's id is kept after it is cleared.
  analytics.loadWebTag();
  vi.advanceTimersByTime(9000);
  expect(tags()).toBe(1);
});
