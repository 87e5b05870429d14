/*
 * Checks that the line about the next change drops its date once midnight has passed, using a
 * fixed time zone and a fake clock.
 */
import { TestBed } from '@angular/core/testing';
import { setDefaultTimeZone } from '../../base/time/date-settings';
import { HeatPumpHotWaterNextChangeComponent } from './hot-water/hot-water-next-change.component';

afterEach(() => setDefaultTimeZone(undefined));

it('names the day of the next change until that day has come, also in a panel that stays open', () => {
  setDefaultTimeZone('Europe/Berlin');
  // This is 23:59:50 on March 15 in Berlin, one hour ahead of UTC. The 15 seconds added later lead
  // to 00:00:05 on March 16, the day of the change.
  vi.useFakeTimers({ now: new Date('2025-03-15T22:59:50Z') });
  const line = TestBed.createComponent(HeatPumpHotWaterNextChangeComponent);
  const textAfterRefresh = (): string => {
    // A new object each time counts as a changed input, so the component is checked again although
    // the values are equal.
    const setpointValue = { value: '20.5', valueType: 'TEMPERATURE_C' };
    line.componentRef.setInput('nextBlockSetpoint', { setpointType: 'TARGET', setpointValue });
    line.detectChanges();
    return (line.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ').trim();
  };
  line.componentRef.setInput('uiState', 'ACTIVE');
  line.componentRef.setInput('nextBlockStartTime', '2025-03-16T05:00:00Z');
  expect(textAfterRefresh()).toBe('Next change: 20.5°C on Mar 16, 6:00 AM');
  vi.advanceTimersByTime(15_000);
  expect(textAfterRefresh()).toBe('Next change: 20.5°C at 6:00 AM');
});
