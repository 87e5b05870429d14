import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Observable, defaultIfEmpty, filter, finalize, map, of, switchMap, tap } from 'rxjs';
import { readAgain } from '../../base/page-hide';
import { reapplyEdits } from '../../base/reapply-edits';
import { deepEqual } from '../../base/values';
import { EquiraPriceBlock, EquiraTariff, EquiraTariffType } from '../../core/equira/equira';
import { EquiraHpService } from '../../core/equira/equira-hp.service';
import { Weekday } from '../../schedules';
import { discardChangesText } from '../../ui-kit/dialog/discard-changes-text';
import { EditedTariff, PriceSchedule, toEditedTariff, toPriceUiSchedule } from './price-schedule';

/** The tariff of Equira while it is edited. It outlives the editor's pages, and unsaved edits outlive a new Equira state. */
@Injectable({ providedIn: 'root' })
export class ElectricityTariffService {
  private readonly equiraHpService = inject(EquiraHpService);
  private readonly received = new BehaviorSubject<EquiraTariff | undefined>(undefined);
  private readonly edited = new BehaviorSubject<EditedTariff | undefined>(undefined);
  /** What the edits were made in. */
  private editedFrom?: EquiraTariff;
  /** The weeks that were sent since. */
  private attempts: PriceSchedule[] = [];
  /** What is being saved. */
  private readonly sent = signal<EditedTariff | undefined>(undefined);

  readonly tariffData$ = this.received.pipe(filter(Boolean));
  readonly tariffState$ = this.edited.pipe(
    filter(Boolean),
    map((tariff) => ({ ...tariff, uiSchedule: toPriceUiSchedule(tariff.schedule) })),
  );
  readonly editedTariff = toSignal(this.edited, { requireSync: true });
  readonly isLoading = computed(() => !this.editedTariff() || !!this.sent());

  /** Where the page takes up again after the block editor. */
  lastEditedDay?: Weekday;
  lastEditBlock?: EquiraPriceBlock;

  constructor() {
    this.equiraHpService.state$.subscribe(({ tariff }) => {
      const before = this.received.value;
      this.received.next(tariff);
      if (!before || deepEqual(this.edited.value, toEditedTariff(before))) this.updateTariffState(tariff);
    });
  }

  updateTariffState(tariff: EquiraTariff | undefined): void {
    if (!tariff) return;
    this.editedFrom = tariff;
    this.attempts = [];
    this.edited.next(toEditedTariff(tariff));
  }

  resetState(): void {
    this.updateTariffState(this.received.value);
  }

  /** For the panels around the editor: asks before unsaved edits are thrown away. */
  mayClose(isBlockChanged = false): boolean {
    if (!isBlockChanged && !this.isEditedSince(this.sent())) return true;
    if (!window.confirm(discardChangesText)) return false;
    this.resetState();
    return true;
  }

  updateTariffTypeState(type: EquiraTariffType): void {
    const tariff = this.edited.value;
    if (tariff) this.edited.next({ ...tariff, type });
  }

  updateFlatPriceState(flatPrice: string): void {
    const tariff = this.edited.value;
    if (tariff) this.edited.next({ ...tariff, flatPrice });
  }

  updateTariffScheduleState(day: Weekday, blocks: EquiraPriceBlock[]): void {
    const tariff = this.edited.value;
    if (tariff) this.edited.next({ ...tariff, schedule: { ...tariff.schedule, [day]: blocks } });
  }

  setEditedDayAndBlock(day?: Weekday, block?: EquiraPriceBlock): void {
    this.lastEditedDay = day;
    this.lastEditBlock = block;
  }

  /**
   * Starts at once, and tells whether all is saved. The edited tariff stays as it is after a failure, and when it was
   * corrected meanwhile.
   */
  updateTariff(tariff: EquiraTariff): Observable<boolean> {
    const sent = this.edited.value;
    this.sent.set(sent);
    return this.withLatestPrices(tariff).pipe(
      switchMap((latest) => this.equiraHpService.updateTariff(latest)),
      defaultIfEmpty(false),
      map((isSaved) => isSaved && !this.isEditedSince(sent)),
      tap((isDone) => isDone && this.resetState()),
      finalize(() => this.sent.set(undefined)),
    );
  }

  /**
   * A week of prices goes back whole, so it is read once more: days that were changed elsewhere stay so. Gives nothing
   * when that fails.
   */
  private withLatestPrices(tariff: EquiraTariff): Observable<EquiraTariff> {
    const { attempts } = this;
    const weekOf = (other?: EquiraTariff) => (other?.type === 'STATIC_TIME_OF_USE' ? other.schedule : undefined);
    const [edited, known] = [weekOf(tariff), weekOf(this.editedFrom)];
    if (!edited || !known) return of(tariff);
    attempts.push(edited);
    const latest$ = this.equiraHpService.updateState().pipe(
      map(({ tariff: stored }) => weekOf(stored)),
      map((week) => (week ? { ...tariff, schedule: reapplyEdits(edited, known, week, { attempts }) } : tariff)),
    );
    return readAgain(latest$, tariff);
  }

  private isEditedSince(sent?: EditedTariff): boolean {
    const [edited, stored] = [this.edited.value, this.received.value];
    return !!stored && !deepEqual(edited, toEditedTariff(stored)) && !(sent && deepEqual(edited, sent));
  }
}
