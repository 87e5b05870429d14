/*
 * Each call of openPage stands for one page load in the same browser tab: the injector and the
 * service are new, while the kept parameters stay in session storage.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { setDefaultTimeZone } from '../../base/time/date-settings';
import { QueryParamService } from './query-param.service';

function openPage(query: string): QueryParamService {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({ providers: [provideRouter([])] });
  history.replaceState(null, '', `/en/main/home${query}`);
  return TestBed.inject(QueryParamService);
}

it('keeps some parameters for later pages, until a start clears them', () => {
  openPage('?width=390&fullScreen=1&analyticsConsentGranted=true').persistParams();
  const later = openPage('?analyticsConsentGranted=1');
  // The consent of the later page is false because the 1 in its address goes before the kept true,
  // and 1 is not the text true.
  expect([later.get('width'), later.get('fullScreen'), later.isAnalyticsConsentGranted()]).toEqual([
    '390',
    undefined,
    false,
  ]);
  openPage('?width=null').persistParams();
  expect(openPage('').get('width')).toBeUndefined();
  expect(openPage('').isAnalyticsConsentGranted()).toBe(true);
});

it('reads values with lone percent signs', () => {
  // The address already yields 50%, which cannot be decoded a second time, so the text comes back
  // unchanged.
  expect(openPage('?redirect=50%25').get('redirect')).toBe('50%');
});

it.each([
  ['?month=2024-03', '2024-03'],
  ['?month=2024-3', '2024-12'],
  ['', '2024-12'],
])('takes the month of "%s"', (query, month) => {
  // Still January in the home, February almost everywhere else.
  vi.useFakeTimers({ now: new Date('2025-02-01T05:00:00Z') });
  setDefaultTimeZone('Pacific/Honolulu');
  // In Honolulu it is still 31 January, 19:00, so a missing or malformed month gives December
  // 2024.
  expect(openPage(query).getMonthFormatted()).toBe(month);
});
