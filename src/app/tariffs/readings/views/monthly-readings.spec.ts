/*
 * Runs followMonthlyReadings, the monthly view and the facade together on a real store; only the
 * API, the home and the error modal are replaced. A test shows a month, answers or fails the
 * latest request, and checks the text on the page and the list of months asked for.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { Subject, of } from 'rxjs';
import { HomeFacade } from '../../../core/home/home.facade';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { EnergyReadingsResponse } from '../data/energy-readings';
import { EnergyReadingsApiService } from '../data/energy-readings-api.service';
import { MonthlyEnergyReadingsFacade } from '../data/readings.facades';
import { followMonthlyReadings } from './follow-monthly-readings';
import { MonthlyEnergyReadingsViewComponent } from './monthly-energy-readings-view.component';

/**
 * Passes the readings on as a page with a month slider would; the signal stands in for the slider.
 */
@Component({
  imports: [MonthlyEnergyReadingsViewComponent],
  template: `
    <app-monthly-energy-readings-view
      [reducerInput$]="readings.reducerInput$"
      [loadingStatus$]="readings.loadingStatus$"
      [meteringPointMetaData$]="readings.meteringPointMetaData$"
      [waitingForData]="readings.waitingForData()"
    />
  `,
})
class HostComponent {
  readonly month = signal<string | undefined>(undefined);
  readonly readings = followMonthlyReadings(this.month);
}

function setUp() {
  const asked: (string | undefined)[] = [];
  let request = new Subject<EnergyReadingsResponse>();
  // Records the month and opens a new request. The first one of a test has no month: it asks for
  // the latest. Answers and failures go to the newest request only, so older ones stay open.
  const fetchEnergyReadings = (_: string, month?: string) => {
    asked.push(month);
    return (request = new Subject());
  };
  TestBed.configureTestingModule({
    providers: [
      provideStore(),
      { provide: EnergyReadingsApiService, useValue: { fetchEnergyReadings } },
      { provide: HomeFacade, useValue: { home$: of(undefined) } },
      { provide: ErrorModalService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(HostComponent);
  // The tick runs the effects and renders, so the text returned already reflects the change.
  const textAfter = (change: () => void): string => {
    change();
    TestBed.tick();
    return (fixture.nativeElement as HTMLElement).textContent;
  };
  const meteringPoint = { designation: 'A', feedIn: false, fixedPrice: false, startDelivery: '2024-03-01' };
  return {
    asked,
    readings: fixture.componentInstance.readings,
    show: (month?: string) => textAfter(() => fixture.componentInstance.month.set(month)),
    fail: () => textAfter(() => request.error(new HttpErrorResponse({ status: 500 }))),
    answer: (month: string | null, totalMonthly = 0) =>
      textAfter(() =>
        request.next({
          month,
          meteringPoints: [{ type: 'DATA_AVAILABLE', meteringPoint, consumptionInkWh: { totalMonthly } }],
        }),
      ),
  };
}

describe('the monthly readings', () => {
  it('asks once for each month that can have readings, however many read it', () => {
    const { asked, readings, show, answer } = setUp();
    show(undefined);
    expect(asked).toEqual([]);

    show('2025-02');
    // A second reader of the same month must not cause a second request.
    TestBed.inject(MonthlyEnergyReadingsFacade).getEnergyReadingsPerMonth$('2025-02').subscribe();
    // The first answer names March as the latest month and brings its readings. February is then
    // asked for on its own and gets 180.
    answer('2025-03', 212.456);
    expect(answer(null, 180)).toContain('180 kWh');
    // March comes from the first answer, without a request, and 212.456 is rounded to 212.46.
    // April is later than the latest month, so it waits and is not asked for either.
    expect(show('2025-03')).toContain('212.46 kWh');
    expect(show('2025-04')).toContain('Waiting for readings');
    expect(show('2025-02')).toContain('180 kWh');
    expect(asked).toEqual([undefined, '2025-02']);
    // Taken from startDelivery of the metering point, day included.
    expect(readings.earliestMonth()).toBe('2024-03-01');
  });

  it('does not wait for the months that are passed on the way', () => {
    const { asked, show, answer, fail } = setUp();
    show('2025-02');
    answer('2025-05');
    // The request for February is still open here and never gets an answer; January must show its
    // own readings regardless.
    show('2025-01');
    expect(answer('2025-01', 99)).toContain('99 kWh');
    show('2024-12');
    expect(show('2025-01')).toContain('99 kWh');
    // The failure belongs to December, which was left before it answered. January keeps its 99
    // kWh.
    expect(fail()).toContain('99 kWh');
    expect(asked).toEqual([undefined, '2025-02', '2025-01', '2024-12']);
  });

  it('waits while the backend has no month at all', () => {
    const { asked, show, answer } = setUp();
    show('2025-02');
    // Null as the latest month means there are no readings yet, so February itself is not
    // requested.
    expect(answer(null)).toContain('Waiting for readings');
    expect(asked).toEqual([undefined]);
  });

  it('tries again when another month is chosen after a failure', () => {
    const { show, answer, fail } = setUp();
    show('2025-02');
    answer('2025-03');
    expect(fail()).toContain("We currently can't display your data.");
    show('2025-01');
    // The new attempt starts from the beginning: the latest month is answered again, and only then
    // January.
    answer('2025-03');
    expect(answer('2025-01', 99)).toContain('99 kWh');
  });
});
