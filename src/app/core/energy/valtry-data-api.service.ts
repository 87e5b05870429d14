/*
 * Reads and writes the settings, bills, readings, tariffs, reminder and banners of the current
 * home. The public methods name a path and shape the body, while a few private helpers send the
 * request. Those helpers also decide which failures open a dialog: reads and settings stay quiet
 * on 404, and adding or updating an entry reports every failure. No data is kept here, so a caller
 * has to read again after a change.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, map, of } from 'rxjs';
import { whenNotFound } from '../http/has-status';
import { RestClient, RestOptions } from '../http/rest-client.service';
import { unlessGone } from '../http/unless-gone';
import { DeltaPerRoom, EnergyUnit, EstimatedCosts } from './consumption';
import { EnergyInsightsApiService, QUIET_WITHOUT_DATA, injectHomeSegments } from './energy-insights-api.service';
import { DataSource, EnergyTariff, HeatingBill, MeterReading, SavingsAdvice, VlySettings } from './valtry-data';

/**
 * The values are the backend's own words and go out unchanged.
 */
export enum ReminderFrequency {
  Weekly = 'WEEKLY',
  Monthly = 'MONTHLY',
  Quarterly = 'QUARTERLY',
  Yearly = 'YEARLY',
}

/** Fields that are not named here go back as they came. */
export interface ReminderSettings {
  sendInAppNotification?: boolean;
  frequency?: ReminderFrequency;
  /**
   * Lets fields unknown to this code pass through. setReminder sends the object as given, so a
   * caller that changes one field should copy the rest from what it has read.
   */
  [field: string]: unknown;
}

/**
 * Each name is used directly as the path segment under the home, as in "tariffs/4".
 */
type EntryList = 'heatingBills' | 'meterReadings' | 'tariffs';

/** The side of the energy-insights backend that holds what the residents enter, and its banners. */
@Injectable({ providedIn: 'root' })
export class ValtryDataApiService {
  private readonly rest = inject(RestClient);
  private readonly insights = inject(EnergyInsightsApiService);
  /**
   * Called when a method runs and not when its result is subscribed to, so an observable that is
   * kept stays with the home it was made for.
   */
  private readonly ofHome = injectHomeSegments();

  getVlySettings(): Observable<VlySettings> {
    return this.read('settings');
  }

  patchVlySettings(dataSource: DataSource, consumptionUnit: EnergyUnit): Observable<unknown> {
    // The preferred unit is not part of this body, in contrast to patchAllVlySettings.
    return this.patchSettings({ dataSource, consumptionUnit });
  }

  patchAllVlySettings(
    dataSource: DataSource,
    consumptionUnit: EnergyUnit,
    preferredEnergyUnit: EnergyUnit,
  ): Observable<unknown> {
    // One request for all three, so they are not saved in separate steps.
    return this.patchSettings({ dataSource, consumptionUnit, preferredEnergyUnit });
  }

  patchVlyPreferredEnergyUnit(preferredEnergyUnit: EnergyUnit): Observable<unknown> {
    return this.patchSettings({ preferredEnergyUnit });
  }

  getHeatingBills(): Observable<{ heatingBills: HeatingBill[] }> {
    return this.read('heatingBills');
  }

  saveHeatingBill(
    startDate: string,
    endDate: string,
    consumption: number,
    unitPriceInCents: number,
  ): Observable<unknown> {
    return this.add('heatingBills', { startDate, endDate, consumption, unitPriceInCents });
  }

  updateHeatingBill(
    id: string,
    startDate: string,
    endDate: string,
    consumption: number,
    unitPriceInCents: number,
  ): Observable<unknown> {
    // The id goes into the path alone. The body has the same four fields as a new bill.
    return this.update('heatingBills', id, { startDate, endDate, consumption, unitPriceInCents });
  }

  deleteHeatingBill(id: string): Observable<unknown> {
    return this.remove('heatingBills', id);
  }

  /**
   * The reply names its list "readings", although the path is "meterReadings". It is handed on
   * with that wrapper.
   */
  getMeterReadings(): Observable<{ readings: MeterReading[] }> {
    return this.read('meterReadings');
  }

  saveMeterReading(date: string, reading: number): Observable<unknown> {
    return this.add('meterReadings', { date, reading });
  }

  updateMeterReading(id: string, date: string, reading: number): Observable<unknown> {
    return this.update('meterReadings', id, { date, reading });
  }

  deleteMeterReading(id: string): Observable<unknown> {
    return this.remove('meterReadings', id);
  }

  /** Undefined when the reply has no body. */
  getTariffs(): Observable<EnergyTariff[] | undefined> {
    return this.read<{ tariffs?: EnergyTariff[] } | null>('tariffs').pipe(map((reply) => reply?.tariffs));
  }

  saveTariff(tariffInCents: number, unit: EnergyUnit, startDate: string, endDate?: string | null): Observable<unknown> {
    // JSON leaves out an undefined end date but writes a null one, so the two reach the backend
    // differently.
    return this.add('tariffs', { tariffInCents, unit, startDate, endDate });
  }

  updateTariff(
    id: string,
    tariffInCents: number,
    unit: EnergyUnit,
    startDate: string,
    endDate?: string | null,
  ): Observable<unknown> {
    return this.update('tariffs', id, { tariffInCents, unit, startDate, endDate });
  }

  deleteTariff(id: string): Observable<unknown> {
    return this.remove('tariffs', id);
  }

  /** Null when the home has no reminder, and after any failure. */
  getReminder(): Observable<ReminderSettings | null> {
    // Null can therefore hide a reminder that does exist. Code that must know the difference, for
    // example before overwriting it, needs getStoredReminder.
    return this.getStoredReminder().pipe(catchError(() => of(null)));
  }

  /** Null only when the home has no reminder. */
  getStoredReminder(): Observable<ReminderSettings | null> {
    // Turns just the 404 into null. Other failures still reach the subscriber as errors.
    return this.read<ReminderSettings>('reminder').pipe(whenNotFound(null));
  }

  setReminder(settings: ReminderSettings): Observable<unknown> {
    return this.rest.put('energyInsights', this.ofHome('reminder'), settings, QUIET_WITHOUT_DATA);
  }

  /** `quiet` is for loads that no user asked for: their failure opens no dialog. */
  getSavingsAdvice({ quiet = false } = {}): Observable<SavingsAdvice> {
    // Empty options ask for no dialog, whereas the usual ones exempt 404 alone. The error itself
    // is not caught here in either case.
    return this.read('savingsAdvice', quiet ? {} : QUIET_WITHOUT_DATA);
  }

  dismissSavingsAdviceBanner(): Observable<unknown> {
    // With `dialog: true` a 404 opens the dialog as well.
    return this.rest.post('energyInsights', this.ofHome('savingsAdvice', 'dismissBanner'), null, { dialog: true });
  }

  sendBannerDismissal(): Observable<unknown> {
    return this.rest.post('energyInsights', this.ofHome('readingsBannerDismissal'), {}, QUIET_WITHOUT_DATA);
  }

  getBannersToShow(): Observable<string[]> {
    // The empty options keep every failure of this read without a dialog. A reply without a body,
    // or without the field, counts as no banners.
    return this.read<{ bannersToShow?: string[] } | null>('banners', {}).pipe(
      map((reply) => reply?.bannersToShow ?? []),
    );
  }

  dismissBanner(banner: string): Observable<unknown> {
    // The banner travels in the query and is encoded there: "a&b" is sent as "banner=a%26b".
    return this.rest.post('energyInsights', this.ofHome('banners', 'dismiss'), {}, { query: { banner }, dialog: true });
  }

  /** The reply is passed on as it is; its form is the caller's to know. */
  getHeatPumpEfficiency<T>(month: string): Observable<T> {
    // Options given to read replace its default and are not merged with it, so the rule for 404
    // has to be repeated beside the month.
    return this.read('heatPump', { ...QUIET_WITHOUT_DATA, query: { month } });
  }

  /**
   * The default suits data that a home may not have yet: a 404 opens no dialog, and other failures
   * do.
   */
  private read<T>(path: string, options: RestOptions = QUIET_WITHOUT_DATA): Observable<T> {
    return this.rest.get('energyInsights', this.ofHome(path), options);
  }

  /**
   * Sends the fields it is given and no others, which lets the three public methods share it.
   */
  private patchSettings(settings: VlySettings): Observable<unknown> {
    return this.rest.patch('energyInsights', this.ofHome('settings'), settings, QUIET_WITHOUT_DATA);
  }

  private add(list: EntryList, entry: object): Observable<unknown> {
    // The path ends at the list, since a new entry has no id yet. This is the one helper that
    // marks its request with `creates`.
    return this.rest.post('energyInsights', this.ofHome(list), entry, { dialog: true, creates: true });
  }

  private update(list: EntryList, id: string, entry: object): Observable<unknown> {
    // The id is a segment of its own and is encoded as such, so "a/b" becomes "a%2Fb" and still
    // names one entry.
    return this.rest.put('energyInsights', this.ofHome(list, id), entry, { dialog: true });
  }

  private remove(list: EntryList, id: string): Observable<unknown> {
    // Unlike in add and update, a 404 opens no dialog here: an entry that is not there needs no
    // deleting.
    return this.rest.delete('energyInsights', this.ofHome(list, id), { dialog: [404] }).pipe(unlessGone());
  }

  // Nothing uses what follows. It completes what is offered here.

  getBannerToShow(bannerId: string): Observable<boolean> {
    return this.getBannersToShow().pipe(map((banners) => banners.includes(bannerId)));
  }

  getEstimatedCosts(deltaPerRoom: DeltaPerRoom): Observable<EstimatedCosts> {
    return this.insights.getEstimatedCosts(deltaPerRoom);
  }
}
