/*
 * Holds the flow temperature settings for the overview and the picker page, and carries their
 * changes to the server. A picked maximum waits in `pendingMaxFlowTemperature` until the delayed
 * save fires or a page asks for the save, whereas a toggle of the adaptation is passed on at once.
 * Both writes share one queue with the reads, and a success is merged into the loaded data, from
 * which the two `serverValue` fields take what is stored.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, defer, tap } from 'rxjs';
import { quietSave } from '../../../base/quiet-save';
import { serverValue } from '../../../base/server-value';
import { WriteQueue } from '../../../core/queues/write-queue';
import { LoadableDataState } from '../../../core/refresh/loadable-data-state';
import { degrees } from '../degrees';
import {
  FlowTemperatureOptimizationService,
  FlowTemperatureOptimizationSettings,
} from './flow-temperature-optimization.service';

const SAVE_DELAY_MS = 2000;

/** Outlives both pages, so that a maximum is still saved after the user has left. */
@Injectable({ providedIn: 'root' })
export class FlowTemperatureOptimizationStateService extends LoadableDataState<FlowTemperatureOptimizationSettings> {
  private readonly api = inject(FlowTemperatureOptimizationService);
  private readonly queue = new WriteQueue();
  /**
   * `defer` makes a new call for each subscription, so this one field serves the first load and
   * every reload. Without it, `getSettings` would be called once, while the service is being
   * built.
   */
  protected readonly loadData$ = this.queue.readForPage(defer(() => this.api.getSettings()));

  readonly settings = toSignal(this.data$, { requireSync: true });
  readonly isLoading = toSignal(this.isLoading$, { requireSync: true });
  readonly loadFailed = signal(false);

  private readonly savedMaximum = serverValue(
    () => this.settings()?.maxFlowTemperature ?? null,
    (maxFlowTemperature) =>
      this.write('maximum', this.api.setMaximumFlowTemperature(maxFlowTemperature), () => ({ maxFlowTemperature })),
    { reload: () => this.reloadUnseen() },
  );
  /**
   * The spread keeps the adjusted maximum next to the flag: `{ enabled: false, maxFlowTemperature:
   * 50 }` becomes `{ enabled: true, maxFlowTemperature: 50 }`.
   */
  private readonly adaptation = serverValue(
    () => !!this.settings()?.autoAdaptation?.enabled,
    (enabled) =>
      this.write('adaptation', this.api.setAutoAdaptation(enabled), ({ autoAdaptation }) => ({
        autoAdaptation: { ...autoAdaptation, enabled },
      })),
    { reload: () => this.reloadUnseen() },
  );
  /** Chosen and not sent yet. Null is a choice: no maximum. */
  private readonly pendingMaxFlowTemperature = signal<number | null | undefined>(undefined);
  private readonly delayedSave = quietSave<void>({
    delayMs: SAVE_DELAY_MS,
    onPress: 'cancel',
    onDestroy: 'send',
    send: () => void this.setMaximumFlowTemperatureIfPending(),
  });
  private lastSave: Promise<unknown> = Promise.resolve();

  /**
   * Compared with undefined, since `??` would skip a pending null: a user who picks no maximum
   * over a saved 55 would see 55 again.
   */
  readonly maximum = computed(() => {
    const pending = this.pendingMaxFlowTemperature();
    return pending === undefined ? this.savedMaximum.shown() : pending;
  });
  readonly maximumText = computed(() => (this.maximum() === null ? $localize`None` : degrees(this.maximum()!)));
  readonly isAdapting = this.adaptation.shown;
  readonly isUpdating = computed(() => this.savedMaximum.busy() || this.adaptation.busy());

  load(): void {
    this.loadFailed.set(false);
    this.loadData().subscribe({ error: () => this.loadFailed.set(true) });
  }

  setMaximumFlowTemperature(value: number | null): void {
    this.pendingMaxFlowTemperature.set(value);
    this.delayedSave.release();
  }

  cancelSetMaximumFlowTemperature(): void {
    this.delayedSave.press();
  }

  /** Resolves when no save of the maximum is under way any more, whatever became of it. */
  setMaximumFlowTemperatureIfPending(): Promise<unknown> {
    const pending = this.pendingMaxFlowTemperature();
    this.delayedSave.cancel();
    // A pick that ends where it began sends nothing: 55 over a shown 55 is just cleared. `choose`
    // comes before the clearing, so that `maximum` finds the new choice in `savedMaximum` once
    // nothing is pending.
    if (pending !== undefined && pending !== this.savedMaximum.shown())
      this.lastSave = this.savedMaximum.choose(pending);
    this.pendingMaxFlowTemperature.set(undefined);
    // Returned even if nothing was pending, so a page that leaves after the delayed save has fired
    // still waits for that save. Before the first save this is the resolved promise from the
    // start.
    return this.lastSave;
  }

  toggleAutoAdaptation(): void {
    void this.adaptation.choose(!this.isAdapting());
  }

  /** `loadData` would put placeholders where the user has just been refused a change. */
  private reloadUnseen(): Observable<unknown> {
    return this.loadData$.pipe(tap((settings) => this.updateData(settings)));
  }

  /**
   * Sends one part of the settings and merges it into the data once the request has succeeded.
   * `changed` gets the data of that moment, not of the call, so a maximum saved meanwhile survives
   * the answer for the adaptation. With nothing loaded the merge is skipped. The queue is given
   * the part as a key, which tells the two kinds of write apart.
   */
  private write(
    part: string,
    request$: Observable<unknown>,
    changed: (settings: FlowTemperatureOptimizationSettings) => Partial<FlowTemperatureOptimizationSettings>,
  ): Observable<unknown> {
    return this.queue.replace(
      request$.pipe(tap(() => this.data && this.updateData({ ...this.data, ...changed(this.data) }))),
      [part],
    );
  }
}
