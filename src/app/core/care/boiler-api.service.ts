/*
 * Searches the boiler catalogue while the user types and fetches single boilers by id. A query
 * pushed into one of the two query subjects is debounced, compared with the last one and sent, and
 * the answer lands in the matching results subject. Both searches share one pending flag and one
 * error. A search that fails empties its results and leaves the typeahead running.
 */
import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  Observable,
  Subject,
  catchError,
  debounceTime,
  distinctUntilChanged,
  filter,
  map,
  of,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { whileBusy } from '../../base/streams';
import { GraphqlClient, GraphqlResult } from '../http/graphql-client.service';
import {
  BOILER_DETAILS,
  CatalogueBoiler,
  SEARCH_BOILERS,
  SEARCH_MANUFACTURERS,
  STORED_BOILER,
  toBoilerSystem,
} from './boiler-operations';
import { BoilerManufacturer, BoilerSystem } from './care';

export const TYPEAHEAD_DEBOUNCE_MS = 200;

export interface BoilerTypeaheadQuery {
  searchText: string;
  manufacturerId?: string;
  /** Searches again, although the query is the same as the last one. */
  forceRetry?: boolean;
}

/**
 * Texts are compared untrimmed, so "abc" and "abc " are two queries.
 */
const repeats = (last: BoilerTypeaheadQuery, next: BoilerTypeaheadQuery): boolean =>
  !next.forceRetry && last.searchText === next.searchText && last.manufacturerId === next.manufacturerId;

/** The boilers of the catalogue. Its two searches keep their last query and results for the life of the page. */
@Injectable({ providedIn: 'root' })
export class BoilerApiService {
  private readonly client = inject(GraphqlClient);
  private readonly error = new BehaviorSubject<unknown>(undefined);
  private readonly boilerModelsCleared = new Subject<void>();

  /**
   * The undefined start value is filtered out, so nothing is searched before the first real query.
   */
  readonly manufacturersTypeaheadQuery = new BehaviorSubject<BoilerTypeaheadQuery | undefined>(undefined);
  readonly boilerModelsTypeaheadQuery = new BehaviorSubject<BoilerTypeaheadQuery | undefined>(undefined);
  /** Nothing after an answer without data. */
  readonly manufacturersTypeaheadResults$ = new BehaviorSubject<BoilerManufacturer[] | undefined>([]);
  readonly boilersTypeaheadResults$ = new BehaviorSubject<BoilerSystem[]>([]);
  readonly isTypeaheadRequestPending$ = new BehaviorSubject(false);
  /**
   * The error is reset before each settled query. Without this filter, subscribers would get
   * undefined again and again.
   */
  readonly typeaheadError$ = this.error.pipe(distinctUntilChanged());

  constructor() {
    this.createTypeahead(this.manufacturersTypeaheadQuery, ({ searchText }) =>
      this.searchManufacturers(searchText),
    ).subscribe((manufacturers) => this.manufacturersTypeaheadResults$.next(manufacturers));
    // takeUntil sits on the single search, so clearing ends that request and not the typeahead.
    this.createTypeahead(this.boilerModelsTypeaheadQuery, ({ searchText, manufacturerId }) =>
      this.searchBoilers(searchText, manufacturerId).pipe(takeUntil(this.boilerModelsCleared)),
    ).subscribe((boilers) => this.boilersTypeaheadResults$.next(boilers));
  }

  /** A search that is still under way ends too, so that its models never show under another manufacturer. */
  clearBoilerModels(): void {
    // The empty query below never reaches switchMap and so could not cancel a running search; this
    // signal does.
    this.boilerModelsCleared.next();
    // This also replaces a query still waiting in the debounce. Once settled it counts as the last
    // one, so the earlier text can be searched again.
    this.boilerModelsTypeaheadQuery.next({ searchText: '' });
    // An empty query brings no answer, so the list has to be emptied by hand.
    this.boilersTypeaheadResults$.next([]);
  }

  /**
   * Gives the raw GraphQL result, so the caller has to deal with missing data and a null system
   * itself.
   */
  getBoilerData(id: number): Observable<GraphqlResult<{ system: CatalogueBoiler | null }>> {
    return this.client.send('zarnAfresh', STORED_BOILER, { id });
  }

  /**
   * Both an answer without data and an unknown system give undefined.
   */
  getBoilerDataWithFitInsAndOtherNames(id: string): Observable<BoilerSystem | undefined> {
    return this.client
      .send('zarnAfresh', BOILER_DETAILS, { id })
      .pipe(map(({ data }) => (data?.system ? toBoilerSystem(data.system) : undefined)));
  }

  private searchManufacturers(searchText: string): Observable<BoilerManufacturer[] | undefined> {
    return this.client
      .send('zarnAfresh', SEARCH_MANUFACTURERS, { searchText })
      .pipe(map(({ data }) => data?.searchManufacturers?.manufacturers ?? undefined));
  }

  /**
   * An answer without data gives an empty list here, while the manufacturer search gives
   * undefined.
   */
  private searchBoilers(searchText: string, manufacturerId?: string): Observable<BoilerSystem[]> {
    return this.client
      .send('zarnAfresh', SEARCH_BOILERS, { searchText, manufacturerIds: [manufacturerId] })
      .pipe(map(({ data }) => data?.searchSystems?.systems?.map(toBoilerSystem) ?? []));
  }

  private createTypeahead<Results>(
    query$: Observable<BoilerTypeaheadQuery | undefined>,
    search: (query: BoilerTypeaheadQuery) => Observable<Results>,
  ): Observable<Results | never[]> {
    // The order matters. The error is cleared before the comparison, so that a repeated query
    // clears it too. Blank texts are dropped after the comparison, so that they count as the last
    // query. switchMap then gives up the older search for the newer. takeUntilDestroyed needs an
    // injection context, so this has to be called during construction.
    return query$.pipe(
      filter(Boolean),
      debounceTime(TYPEAHEAD_DEBOUNCE_MS),
      tap(() => this.error.next(undefined)),
      distinctUntilChanged(repeats),
      filter(({ searchText }) => !!searchText.trim()),
      switchMap((query) =>
        search(query).pipe(
          whileBusy(this.isTypeaheadRequestPending$),
          catchError((error: unknown) => {
            // Caught inside switchMap, the failure ends this one search. Further out it would end
            // the typeahead for good. The same query is not sent again without forceRetry.
            this.error.next(error);
            return of([]);
          }),
        ),
      ),
      takeUntilDestroyed(),
    );
  }
}
