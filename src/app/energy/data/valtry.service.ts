/*
 * Keeps the latest energy data in memory, one subject or signal per kind, and exposes it
 * read-only. A fetch method asks the API, lets whenNotFound supply an empty value, and stores the
 * result in tap just before the caller receives it. An error that still comes through skips tap,
 * so the value held before stays in place.
 */
import { Injectable, inject, signal } from '@angular/core';
import { BehaviorSubject, Observable, tap } from 'rxjs';
import { ValtryDataApiService } from '../../core/energy/valtry-data-api.service';
import { EnergyTariff, HeatingBill, MeterReading, SavingsAdvice, VlySettings } from '../../core/energy/valtry-data';
import { whenNotFound } from '../../core/http/has-status';
import { CurrencyService } from './currency.service';

/**
 * What the residents have entered about their consumption. It outlives the screens, so that they show the last known
 * lists at once. Each read updates the held value when its caller subscribes; a home without data has empty lists.
 */
@Injectable({ providedIn: 'root' })
export class ValtryService {
  private readonly api = inject(ValtryDataApiService);
  private readonly currencyService = inject(CurrencyService);
  /**
   * Null means that no settings have been stored yet, which differs from stored settings that
   * carry noData.
   */
  private readonly settings = new BehaviorSubject<VlySettings | null>(null);
  private readonly savingsAdvice = new BehaviorSubject<SavingsAdvice | null>(null);
  private readonly heatingBills = new BehaviorSubject<HeatingBill[]>([]);
  private readonly meterReadings = new BehaviorSubject<MeterReading[]>([]);
  /**
   * Starts as undefined rather than as an empty list, so that "not asked yet" can be told from the
   * [] stored for a home without tariffs.
   */
  private readonly lastTariffs = signal<EnergyTariff[] | undefined>(undefined);

  readonly vlySettings$ = this.settings.asObservable();
  readonly vlySavingsAdvice$ = this.savingsAdvice.asObservable();
  readonly heatingBills$ = this.heatingBills.asObservable();
  readonly meterReadings$ = this.meterReadings.asObservable();
  readonly tariffs = this.lastTariffs.asReadonly();

  get currency(): string {
    return this.currencyService.currency().sign;
  }

  fetchSettings(): Observable<VlySettings> {
    return this.api.getVlySettings().pipe(
      whenNotFound<VlySettings>({ noData: true }),
      tap((settings) => this.settings.next(settings)),
    );
  }

  /** Takes over a change that the backend has accepted. */
  noteSavedSettings(changes: VlySettings): void {
    // The order of the spreads matters: held fields first, then noData is cleared, then the
    // changes win. After { noData: true }, a saved change leaves noData undefined. Spreading a
    // null value adds nothing, so this also works before the first fetch.
    this.settings.next({ ...this.settings.value, noData: undefined, ...changes });
  }

  fetchHeatingBills(): Observable<{ heatingBills: HeatingBill[] }> {
    return this.api.getHeatingBills().pipe(
      whenNotFound({ heatingBills: [] as HeatingBill[] }),
      tap(({ heatingBills }) => this.heatingBills.next(heatingBills)),
    );
  }

  fetchMeterReadings(): Observable<{ readings: MeterReading[] }> {
    return this.api.getMeterReadings().pipe(
      whenNotFound({ readings: [] as MeterReading[] }),
      tap(({ readings }) => this.meterReadings.next(readings)),
    );
  }

  fetchTariffs(): Observable<EnergyTariff[] | undefined> {
    return this.api.getTariffs().pipe(
      whenNotFound<EnergyTariff[] | undefined>([]),
      tap((tariffs) => this.lastTariffs.set(tariffs)),
    );
  }

  fetchSavingsAdvice(options?: { quiet?: boolean }): Observable<SavingsAdvice> {
    return this.api.getSavingsAdvice(options).pipe(
      whenNotFound<SavingsAdvice>({}),
      tap((advice) => this.savingsAdvice.next(advice)),
    );
  }
}
