/*
 * Holds the searches and selections of the boiler choice and turns each selection into the next
 * step. A manufacturer leads to the models, and a model to the controllers if it can have one, or
 * else straight to the confirmation, which sends the id through the facade. Each selection is
 * stored before the navigation starts, because the route guard reads these signals and would turn
 * back without them. The dialog for a failed search records a boiler without an id instead.
 */
import { Injectable, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BoilerApiService } from '../../../../core/care/boiler-api.service';
import { BoilerManufacturer, BoilerSystem } from '../../../../core/care/care';
import { TendraFacade } from '../../../../core/care/tendra.facade';
import { AnalyticsService } from '../../../../host/analytics/analytics.service';
import { UrlStateFlow } from '../../../../host/navigation/url-state-flow';

const STATES = [
  'SELECT_MANUFACTURER',
  'SELECT_BOILER',
  'SELECT_CONTROLLER',
  'CONFIRM_BOILER',
  'CLOSED',
  'DONE',
] as const;
type AddBoilerDetailsState = (typeof STATES)[number];

/**
 * An empty `combinedSystems` array counts as present here, so it is the controller step that
 * checks its length.
 */
const canHaveController = ({ fitInAvailability, combinedSystems }: BoilerSystem): boolean =>
  !!fitInAvailability && !!combinedSystems;

/** The choice of the home's boiler. A second opening finds the searches and selections of the first. */
@Injectable({ providedIn: 'root' })
export class AddBoilerDetailsService extends UrlStateFlow<AddBoilerDetailsState> {
  private readonly api = inject(BoilerApiService);
  private readonly tendraFacade = inject(TendraFacade);
  private readonly analytics = inject(AnalyticsService);
  private searchedForManufacturer = false;
  private searchedForBoiler = false;

  readonly manufacturerSearchText = signal('');
  readonly boilerSearchText = signal('');
  /**
   * Kept apart for each search and bound both ways to its step, so that returning to one does not
   * take over the position of the other.
   */
  readonly scrollPositions = { manufacturers: signal(0), boilers: signal(0) };
  readonly selectedManufacturer = signal<BoilerManufacturer | undefined>(undefined);
  readonly selectedBoiler = signal<BoilerSystem | undefined>(undefined);
  /** What is confirmed: the boiler itself, or its combination with a controller. */
  readonly selectedBoilerSystem = signal<BoilerSystem | undefined>(undefined);
  readonly couldNotFindDialog = signal<'manufacturer' | 'model' | undefined>(undefined);
  /**
   * With `requireSync` the signal has a value from the start, and Angular throws if the stream
   * does not emit as soon as it is subscribed to.
   */
  readonly isUpdating = toSignal(this.tendraFacade.isUpdatingBoilerInfo$, { requireSync: true });

  constructor() {
    super({ context: 'boiler-settings', states: STATES, first: 'SELECT_MANUFACTURER' });
  }

  updateInternalState(name: string | null): void {
    // Tracked before the new state is sent on, because the event depends on the step that is being
    // left.
    if (name === 'CLOSED') this.trackCancellation();
    // The dialog's only button overwrites the home's boiler, so the dialog must not outlive its step.
    this.couldNotFindDialog.set(undefined);
    this.internalStateSubject.next(this.stateNamed(name));
  }

  /**
   * The retry button sends the unchanged text again, and `forceRetry` tells that apart from
   * ordinary typing.
   */
  onManufacturerSearchInput(searchText: string, forceRetry = false): void {
    this.manufacturerSearchText.set(searchText);
    this.searchedForManufacturer = true;
    this.api.manufacturersTypeaheadQuery.next({ searchText, forceRetry });
  }

  onBoilerSearchInput(searchText: string, forceRetry = false): void {
    this.boilerSearchText.set(searchText);
    this.searchedForBoiler = true;
    // The models are searched within the selected manufacturer, so its id goes along with every
    // query.
    this.api.boilerModelsTypeaheadQuery.next({
      searchText,
      manufacturerId: this.selectedManufacturer()?.id,
      forceRetry,
    });
  }

  onManufacturerClick(manufacturer: BoilerManufacturer): void {
    // Tapping the same manufacturer again keeps the text, position and results of the model
    // search. With another one they would belong to the wrong maker, so they are reset before the
    // step opens.
    if (manufacturer.id !== this.selectedManufacturer()?.id) {
      this.boilerSearchText.set('');
      this.scrollPositions.boilers.set(0);
      this.api.clearBoilerModels();
    }
    this.selectedManufacturer.set(manufacturer);
    void this.navigateToState('SELECT_BOILER');
  }

  selectBoiler(boiler: BoilerSystem): void {
    this.selectedBoiler.set(boiler);
    if (canHaveController(boiler)) void this.navigateToState('SELECT_CONTROLLER');
    else this.selectBoilerSystem(boiler);
  }

  selectBoilerSystem(system: BoilerSystem): void {
    const thumbnailUrl = system.thumbnailUrl || this.selectedBoiler()?.thumbnailUrl;
    // A combination without a picture borrows that of the selected boiler. The spread makes a
    // copy, so the object from the catalogue stays as it was.
    this.selectedBoilerSystem.set({ ...system, thumbnailUrl });
    void this.navigateToState('CONFIRM_BOILER');
  }

  confirmBoilerSystem({ id }: BoilerSystem): void {
    // While a change is under way, a further tap neither counts as a confirmation nor sends the id
    // twice.
    if (this.isUpdating()) return;
    this.track('confirm');
    // The catalogue gives its ids as texts, and the main backend keeps them as numbers.
    void this.tendraFacade.updateBoilerInfo({ present: true, found: true, id: Number(id) });
  }

  canNotFindManufacturer(): void {
    this.track('cantFindManufacturer');
    this.couldNotFindDialog.set('manufacturer');
  }

  canNotFindBoiler(): void {
    // The model and controller steps share this method. The current step picks the event, while
    // the dialog speaks of a model in both cases.
    this.track(this.state() === 'SELECT_BOILER' ? 'cantFindModel' : 'cantFindController');
    this.couldNotFindDialog.set('model');
  }

  onCanNotFindDialogConfirmation(): void {
    this.couldNotFindDialog.set(undefined);
    // The dialog closes either way, but nothing is sent while another change is still running.
    if (!this.isUpdating()) void this.tendraFacade.updateBoilerInfo({ present: true, id: null, found: false });
  }

  private trackCancellation(): void {
    switch (this.state()) {
      case 'SELECT_MANUFACTURER':
        return this.track('cancelManufacturerSelection', `searched:${this.searchedForManufacturer}`);
      case 'SELECT_BOILER':
        return this.track('cancelModelSelection', `searched:${this.searchedForBoiler}`);
      case 'SELECT_CONTROLLER':
        return this.track('cancelControllerSelection');
      case 'CONFIRM_BOILER':
        return this.track('cancelConfirmation');
      default:
        return this.track('cancelManufacturerSelection');
    }
  }

  private track(event: string, label?: string): void {
    // Events without a label carry an empty parameter object, and no `event_label` that is
    // undefined.
    this.analytics.trackEvent(event, 'boilerSelection', label ? { event_label: label } : {});
  }
}
