import { TestBed } from '@angular/core/testing';
import { FakeHost } from '../../../testing/fake-host';
import { providePhone } from '../provide-phone';
import { AnalyticsService } from './analytics.service';

it('sends events to the web tag, or to the host that takes them', async () => {
  const host = new FakeHost();
  const gtag = vi.fn();
  vi.stubGlobal('gtag', gtag);
  TestBed.configureTestingModule({ providers: [providePhone()] });
  const analytics = TestBed.inject(AnalyticsService);
  expect(gtag).toHaveBeenCalledWith('event', 'shown', expect.objectContaining({ event_label: 'inForeground' }));
  analytics.setEnabledFeatures(['ZV_PAYWALL_B', 'OTHER', 'ZV_PAYWALL_A']);
  analytics.trackClickEvent('tariff', { event_label: 'x' });
  const parameters = { event_label: 'x', event_category: 'tariff', enabled_features: 'ZV_PAYWALL_B,ZV_PAYWALL_A' };
  expect(gtag).toHaveBeenLastCalledWith('event', 'clicked', parameters);

  analytics.initializeNativeGoogleAnalyticsLogging();
  analytics.setCustomMap();
  analytics.trackEvent('page_view');
  await vi.waitFor(() => expect(host.received).toHaveLength(1));
  const [{ name, parameters: text }] = host.payloadsOf('logAnalyticsEvent') as { name: string; parameters: string }[];
  expect([name, JSON.parse(text)]).toEqual(['page_view', { enabled_features: 'ZV_PAYWALL_B,ZV_PAYWALL_A' }]);
  expect(gtag).toHaveBeenCalledTimes(2);
});
