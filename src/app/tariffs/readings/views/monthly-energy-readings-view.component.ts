/*
 * Turns streams handed in by the host into signals and passes them to the cards. It asks for
 * nothing itself: a retry is only emitted, and the host has to act on it.
 */
import { Component, Signal, computed, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Observable, switchAll } from 'rxjs';
import { EnergyReadingsReducerInput, reduceToEnergyReadingsCardState } from '../cards/card-states';
import { EnergyReadingsCardsComponent } from '../cards/energy-readings-cards.component';
import { EnergyReadingsLoadingStatus, MeteringPointMetaData } from '../data/energy-readings';

/**
 * Unwraps an input that holds a stream. If the host binds another stream, switchAll leaves the
 * former one. The signal is undefined until a first value arrives. Call it in a field initializer,
 * as both conversions need an injection context.
 */
const latestOf = <T>(stream: Signal<Observable<T>>) => toSignal(toObservable(stream).pipe(switchAll()));

/** The readings of a month, day by day. Its host has the month slider and feeds it with `followMonthlyReadings`. */
@Component({
  selector: 'app-monthly-energy-readings-view',
  imports: [EnergyReadingsCardsComponent],
  template: `
    <app-energy-readings-cards
      interval="monthly"
      [loadingStatus]="loadingStatus() ?? 'INITIAL'"
      [cardState]="cardState()"
      [waitingFor]="waitingForData() ? meteringPointMetaData() : undefined"
      (retry)="retry.emit()"
    />
  `,
  styles: ':host { display: block; }',
})
export class MonthlyEnergyReadingsViewComponent {
  readonly reducerInput$ = input.required<Observable<EnergyReadingsReducerInput>>();
  readonly loadingStatus$ = input.required<Observable<EnergyReadingsLoadingStatus>>();
  readonly meteringPointMetaData$ = input.required<Observable<MeteringPointMetaData[]>>();
  /**
   * While true, the cards get the metering points to name as awaited; otherwise they get
   * undefined.
   */
  readonly waitingForData = input(false);
  readonly retry = output();

  private readonly reducerInput = latestOf(this.reducerInput$);
  protected readonly loadingStatus = latestOf(this.loadingStatus$);
  protected readonly meteringPointMetaData = latestOf(this.meteringPointMetaData$);
  /**
   * Stays undefined until the first readings arrive, so the reducer is never called without input.
   */
  protected readonly cardState = computed(() => {
    const readings = this.reducerInput();
    return readings && reduceToEnergyReadingsCardState(readings);
  });
}
