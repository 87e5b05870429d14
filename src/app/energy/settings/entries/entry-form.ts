import { DestroyRef, Directive, computed, effect, inject, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { Observable, catchError, filter, firstValueFrom, map, of, switchMap } from 'rxjs';
import { parseDecimal, toTyped } from '../../../base/format-number';
import { KeyedLoader, keyedLoader } from '../../../base/keyed-loader';
import { readAgain } from '../../../base/page-hide';
import { startQuietly } from '../../../base/quietly';
import { formatNow } from '../../../base/time/format-date';
import { deepEqual } from '../../../base/values';
import { ValtryDataApiService } from '../../../core/energy/valtry-data-api.service';
import { HomeFacade } from '../../../core/home/home.facade';
import { watchSubject } from '../../../core/http/watch-subject';
import { injectLeave } from '../../../host/navigation/leave';
import { EditForm, editForm } from '../../../ui-kit/pages/edit-form';
import { ValtryService } from '../../data/valtry.service';
import { ValtrySettingsService } from '../valtry-settings.service';
import { parseAmount } from './typed-number';
import { UnsavedEdits } from './unsaved-edits';

export interface EntryTexts {
  titleAdd: string;
  titleEdit: string;
  deleteButton: string;
  deleteQuestion: string;
}

/** The price "1,085" has three decimals, also where the amount "1,085" has a thousand. */
const parseField = (field: string, typed: string): number | undefined =>
  field === 'price' ? parseDecimal(typed) : parseAmount(typed);

/**
 * A page that adds, changes or deletes one reading, bill or tariff. It is drawn by `app-entry-form`. The entries are
 * read anew first, because the rules compare the input with all others.
 */
@Directive()
export abstract class EntryForm<Entry extends { id: string } = { id: string }, Value extends object = object> {
  protected readonly api = inject(ValtryDataApiService);
  protected readonly valtry = inject(ValtryService);
  private readonly settings = inject(ValtrySettingsService);
  private readonly edits = inject(UnsavedEdits);
  private readonly page = inject(DestroyRef);
  private readonly home = toSignal(inject(HomeFacade).home$);
  private readonly loader: KeyedLoader<boolean, readonly Entry[]> = keyedLoader({
    key: () => true,
    load: () => (this.loader.value() ? startQuietly(() => this.fetch()) : this.fetch()),
  });

  /** Empty for a new entry. */
  readonly id = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';
  readonly leave = injectLeave();
  readonly showGoodJob = signal(false);
  readonly isDeleting = signal(false);
  readonly isReady = computed(() => !!this.loader.value() && !!this.settings.settings());
  readonly failed = computed(
    () => (!this.loader.value() && this.loader.status() === 'failed') || this.settings.failed(),
  );
  readonly entry = computed(() => this.findIn(this.loader.value()));
  readonly canSave = computed(() => this.form.canSave() && !this.isDeleting() && !!this.write(this.form.value()));

  protected readonly others = computed(() => this.loader.value()?.filter((entry) => entry !== this.entry()) ?? []);
  protected readonly unit = computed(() => this.settings.settings()?.consumptionUnit);
  protected readonly dateCreated = computed(() => this.home()?.dateCreated);
  protected readonly today = formatNow('YYYY-MM-DD');

  abstract readonly texts: EntryTexts;
  abstract readonly form: Omit<EditForm<Value, unknown>, 'control'>;

  constructor() {
    effect(() => this.edits.hasUnsavedChanges.set(!this.form.pristine() && (!this.id || !!this.entry())));
    // The page says that the entry is gone, as soon as the list is read again after the failure.
    watchSubject(async () => {
      const entries = await firstValueFrom(startQuietly(() => this.fetch())).catch(() => undefined);
      return !entries || !this.id || entries.some(({ id }) => String(id) === this.id);
    });
    this.page.onDestroy(() => this.edits.hasUnsavedChanges.set(false));
  }

  protected abstract fetch(): Observable<readonly Entry[]>;
  /** What the fields hold at first. */
  protected abstract initialValue(entry: Entry | undefined): Value;
  /** The request that stores the input, not yet sent. Without an id it adds an entry. Nothing while the input breaks a rule. */
  protected abstract write(value: Value, id?: string): Observable<unknown> | undefined;
  protected abstract remove(entry: Entry): Observable<unknown>;

  reload(): void {
    if (this.settings.failed()) this.settings.reload();
    if (!this.loader.value()) this.loader.reload();
  }

  save(): void {
    if (this.canSave()) this.form.save();
  }

  delete(): void {
    if (this.isDeleting() || this.form.busy()) return;
    this.isDeleting.set(true);
    const request$ = this.remove(this.entry()!);
    this.send(request$).subscribe((isDeleted) => (isDeleted ? this.close() : this.isDeleting.set(false)));
  }

  /** The back buttons of browser and phone leave without a word to the panel. */
  canDeactivate(): boolean {
    return !this.edits.hasUnsavedChanges() || this.form.canDeactivate();
  }

  /** A number may have been typed in another way than the one in which a field shows it. */
  protected asStored(value: Value): Value {
    const fields = Object.entries(value).map(([field, typed]) => {
      const number = typeof typed === 'string' ? parseField(field, typed) : undefined;
      return [field, number === undefined ? typed : toTyped(number)];
    });
    return Object.fromEntries(fields) as Value;
  }

  /** `together` lists fields that only mean something together. */
  protected formOf<Group extends FormGroup>(control: Group, ...together: (keyof Value)[][]): EditForm<Value, Group> {
    return editForm<Group, Value>({
      control,
      source$: toObservable(computed(() => this.isReady() && this.initialValue(this.entry()))).pipe(
        filter((value) => !!value),
      ),
      together,
      asStored: (value) => this.asStored(value),
      save: (value, onto) =>
        this.readEntry().pipe(
          switchMap((entry) =>
            this.send(this.write(entry ? onto(this.initialValue(entry)) : value, entry?.id ?? this.id)!),
          ),
          catchError(() => of(false)),
        ),
      saved: () => (this.id ? this.close() : this.showGoodJob.set(true)),
    });
  }

  /** A new entry that was stored although its answer was lost is this one, too. */
  private findIn(entries: readonly Entry[] | undefined): Entry | undefined {
    const isSent = (entry: Entry) => this.form.attempts().some((sent) => deepEqual(sent, this.initialValue(entry)));
    return entries?.find((entry) => (this.id ? String(entry.id) === this.id : isSent(entry)));
  }

  /** An entry goes back whole, so that what was changed elsewhere has to join the input. */
  private readEntry(): Observable<Entry | undefined> {
    const known = this.entry();
    if (!this.id && !this.form.attempts().length) return of(undefined);
    const latest$ = this.fetch().pipe(
      map((entries) => entries.find(({ id }) => id === known?.id) ?? this.findIn(entries)),
    );
    return readAgain(latest$, known);
  }

  private close(): void {
    if (this.page.destroyed) return;
    this.edits.hasUnsavedChanges.set(false);
    this.leave();
  }

  /** The list is read again before the page closes, so that it does not first show what was there before. */
  private send(request$: Observable<unknown>): Observable<boolean> {
    return request$.pipe(
      switchMap(() => this.fetch().pipe(catchError(() => of(null)))),
      map(() => true),
      catchError(() => {
        // The change may be stored although its answer was lost.
        this.loader.reload();
        return of(false);
      }),
    );
  }
}
