import { HttpErrorResponse } from '@angular/common/http';
import {
  ActivatedRouteSnapshot,
  ActivationEnd,
  GuardsCheckEnd,
  NavigationStart,
  RouteConfigLoadStart,
  RouterStateSnapshot,
} from '@angular/router';
import { AppLogger } from './app-logger';
import { KibanaReportingService, ProblemReport } from './kibana-reporting.service';
import { maskSecrets } from './mask-secrets';
import { NavigationLog } from './navigation-log';

it.each([
  ['https://x/auth?code=abc&state=s1&lang=en', 'https://x/auth?code=***&state=***&lang=en'],
  [
    '/home?deepLink=kivo%3A%2F%2Finvite%3Ftoken%3Dabc%26a%3D1',
    '/home?deepLink=kivo%3A%2F%2Finvite%3Ftoken%3D***%26a%3D1',
  ],
  [{ payload: '{"accessToken":"abc","tab":"HOME"}' }, { payload: '{"accessToken":"***","tab":"HOME"}' }],
  [
    { type: 'WPA2', ssid: 'net', password: 'pw', nested: [{ authCode: 'x' }] },
    { type: 'WPA2', ssid: '***', password: '***', nested: [{ authCode: '***' }] },
  ],
  ['Authorization: Bearer ey.ab-c', 'Authorization: Bearer ***'],
  ['No answer for /v2/invitations/abc/accept: 0', 'No answer for /v2/invitations/***/accept: 0'],
  ['/main/settings/home/people/invites/abc?width=390', '/main/settings/home/people/invites/***?width=390'],
  ['/v2/users/ann+home%40example.org/iterable?t=1', '/v2/users/***/iterable?t=1'],
  ['Sent to jörg.groß@example.org', 'Sent to ***'],
  [
    'deepLink=https%3A%2F%2Fkivo.example%2Fdevice%2FDX7200000001%2F1601',
    'deepLink=https%3A%2F%2Fkivo.example%2Fdevice%2FDX7200000001%2F***',
  ],
  ['/device/DX7200000001/installation', '/device/DX7200000001/installation'],
  [{ wifiNetworks: [{ macAddress: '02:00:00:00:00:01' }] }, { wifiNetworks: [{ macAddress: '***' }] }],
  ['plain text', 'plain text'],
])('hides secrets of %j', (value, expected) => {
  expect(maskSecrets<unknown>(value)).toEqual(expected);
});

it('keeps the newest ten log lines while printing is off', () => {
  const print = vi.spyOn(console, 'log');
  for (let i = 1; i <= 11; i++) AppLogger.log('Tag', `line ${i}`)();
  const lines = AppLogger.getRecentLogs();
  expect(lines).toContain('"line 2"');
  expect(lines).not.toContain('"line 1"');
  expect(lines).toMatch(/^ @\(\d\d:\d\d:\d\d\.\d{3}\) \[Tag]\n\n"line 2"\n/);
  expect(print).not.toHaveBeenCalled();
});

it('tells what the router has done', () => {
  NavigationLog.logRouterEvent(new NavigationStart(1, '/a'));
  NavigationLog.logRouterEvent(new GuardsCheckEnd(1, '/a', '/b', {} as RouterStateSnapshot, true));
  NavigationLog.logRouterEvent(new RouteConfigLoadStart({}));
  NavigationLog.logRouterEvent(new ActivationEnd({} as ActivatedRouteSnapshot));
  const lines = NavigationLog.getRecentRouterEventsLogs().split('\n').slice(-3);
  expect(lines.map((line) => line.replace(/^ @\(.*?\) /, ''))).toEqual([
    'NavigationStart: /a, navigationTrigger: imperative',
    'GuardsCheckEnd: /a, urlAfterRedirects: /b, shouldActivate: true',
    'RouteConfigLoadStart',
  ]);
});

it('keeps no secret of a failed request', () => {
  AppLogger.warn(
    'Tag',
    new HttpErrorResponse({ url: '/verify?token=abc', error: { token: 'xyz', title: 'Expired' } }),
  )();
  const lines = AppLogger.getRecentLogs();
  expect(lines).toContain('Expired');
  expect(lines).not.toMatch(/abc|xyz/);
});

it('passes reports on but for those on the block list, and tells when they are done', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const service = new KibanaReportingService();
  const reports: ProblemReport[] = [];
  service.reports$.subscribe((report) => reports.push(report));
  service.reportAsError('Http failure response for /x');
  const handle = service.reportAsError('broken', { a: 1 });
  expect(reports.map(({ report }) => report.message)).toEqual(['Error: broken {"a":1}']);
  service.notifyReportFinished(reports[0].internalId);
  await handle.waitForReportCompletion(10_000);
});
