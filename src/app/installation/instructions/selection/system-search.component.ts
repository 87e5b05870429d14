/*
 * Typed text runs through typed$, trimmed and delayed, into search, which refetches the query. The
 * answers arrive through one subscription and fill result, from which the list and the error state
 * are derived. A tap on a row loads that system through the flow and emits it on arrival. An empty
 * text ends the subscription and clears the list.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  OnInit,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, Subscription, debounceTime, distinctUntilChanged, map, takeUntil } from 'rxjs';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { LazyPictureDirective } from '../../../ui-kit/media/lazy-picture.directive';
import { ErrorAndRetryComponent } from '../../../ui-kit/search/error-and-retry.component';
import { SearchBarComponent } from '../../../ui-kit/search/search-bar.component';
import { CatalogueId, CatalogueSystem, ListedSystem } from '../data/catalogue-system';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { CatalogueQuery, SearchResult } from '../data/system-search.service';
import { InstallationFlowService } from '../flow/installation-flow.service';

export const PAGE_SIZE = 25;
const TYPING_PAUSE_MS = 200;

/** Searches the catalogue as the user types, and reads the picked system in full. */
@Component({
  selector: 'app-system-search',
  imports: [
    ErrorAndRetryComponent,
    ExternalLinkDirective,
    LazyPictureDirective,
    ListComponent,
    ListItemComponent,
    SearchBarComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './system-search.component.html',
  styleUrl: './system-search.component.css',
})
export class SystemSearchComponent implements OnInit {
  private readonly flow = inject(InstallationFlowService);
  private readonly tracker = inject(InstallationDatadogRumService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly picked$ = new Subject<void>();
  private readonly area = viewChild.required<ElementRef<HTMLElement>>('area');
  /**
   * Present while the answers are listened to. Once stopSearching has cleared it, the next search
   * subscribes anew.
   */
  private results?: Subscription;
  /**
   * Counts from the first result: "show more" asks for 50 and then 75, and the longer list
   * replaces the shorter one.
   */
  private searchLimit = PAGE_SIZE;

  readonly query = input.required<CatalogueQuery>();
  readonly searchInputPlaceholder = input('');
  /** The text that the search begins with. */
  readonly searchTextInput = input('');
  readonly cannotFindMyDeviceText = input.required<string>();
  readonly searchResultsTitle = input($localize`Device Models`);

  readonly systemSelected = output<CatalogueSystem>();
  readonly searchTextChanged = output<string>();
  readonly cannotFindSystem = output();

  readonly isSearching = signal(false);
  protected readonly typed$ = new Subject<string>();
  protected readonly searchText = linkedSignal(() => this.searchTextInput());
  private readonly result = signal<SearchResult | undefined>(undefined);
  protected readonly hasError = computed(() => !!this.result()?.errors?.length);
  /** Absent until the first answer. */
  protected readonly systems = computed(() => this.result() && (this.result()?.data?.searchSystems?.systems ?? []));
  protected readonly showMoreVisible = signal(false);
  protected readonly pendingPick = signal<CatalogueId | undefined>(undefined);

  constructor() {
    // The comparison comes before the pause, so an added space neither searches nor restarts the
    // wait. Typing "ab", "abc" and "ab" again within 200 ms does search for "ab" once more.
    this.typed$
      .pipe(
        map((text) => text.trim()),
        distinctUntilChanged(),
        debounceTime(TYPING_PAUSE_MS),
        takeUntilDestroyed(),
      )
      .subscribe((text) => {
        this.searchText.set(text);
        // Leaves before the emit, so the parent is not told of an empty text and the flow keeps
        // the last one that was typed.
        if (!text) return this.stopSearching();
        this.searchTextChanged.emit(text);
        // A new text starts at the top and with 25 results again, however many were shown before.
        this.area().nativeElement.scrollTop = 0;
        this.search(PAGE_SIZE);
        this.tracker.trackSearchText(text);
      });
  }

  ngOnInit(): void {
    // A remembered text is searched for at once, without the typing pause and without being
    // tracked.
    if (this.searchText()) this.search();
  }

  protected search(limit = this.searchLimit): void {
    this.searchLimit = limit;
    this.isSearching.set(true);
    // An error disappears as soon as the retry begins, while good results stay until the new ones
    // arrive.
    if (this.hasError()) this.result.set(undefined);
    this.query().refetch({ searchText: this.searchText(), limit });
    // This also delivers the answers of later refetches. A second subscription would handle each
    // answer twice.
    this.results ??= this.query()
      .valueChanges.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((result) => {
        this.isSearching.set(false);
        this.result.set(result);
        // A full list suggests that there is more: with a limit of 50, 50 systems show the button
        // and 49 hide it.
        this.showMoreVisible.set((this.systems()?.length ?? 0) >= this.searchLimit);
      });
  }

  protected showMore(): void {
    // Taps during a running search are ignored, or each would raise the limit by another 25.
    if (!this.isSearching()) this.search(this.searchLimit + PAGE_SIZE);
  }

  /** Of several taps, the one whose system arrives first counts. */
  protected pick({ id }: ListedSystem): void {
    this.pendingPick.set(id);
    this.flow
      .loadSystem(id)
      .pipe(takeUntilDestroyed(this.destroyRef), takeUntil(this.picked$))
      .subscribe(({ data }) => {
        // An answer without a system also ends the waiting mark, but leaves other loads running,
        // so one of them can still win.
        this.pendingPick.set(undefined);
        if (!data?.system) return;
        // Ends the other loads before the emit, so that no second system can follow.
        this.picked$.next();
        this.systemSelected.emit(data.system);
      });
  }

  private stopSearching(): void {
    // Unsubscribing first keeps a late answer from filling the cleared list again.
    this.results?.unsubscribe();
    this.results = undefined;
    this.isSearching.set(false);
    this.result.set(undefined);
  }
}
