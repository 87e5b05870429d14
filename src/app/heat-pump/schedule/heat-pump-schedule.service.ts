import { DestroyRef, Injectable, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Observable, of, tap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { startsQuietly } from '../../base/quietly';
import { RecordChanges } from '../../base/record-changes';
import { serverValue } from '../../base/server-value';
import {
  HeatPumpSchedule,
  HeatPumpScheduleBlock,
  HeatPumpScheduleCapabilities,
  HeatPumpScheduleType,
  ScheduledThermalType,
} from '../../core/heat-pump/heat-pump-schedule';
import { HeatPumpFacade } from '../../core/heat-pump/heat-pump.facade';
import { PublicHeatPumpApi } from '../../core/heat-pump/public-heat-pump-api.service';
import { ScheduleDayType } from '../../core/schedules/schedule';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { BlockTimes, Weekday, findOpenedBlock } from '../../schedules';
import { OverlapKind, changeMainBlocks, changeWholeDay, proposedTimes, withGroupedDays } from './change-schedule';
import {
  DEFAULT_HEATING_CUSTOM_SCHEDULE,
  DEFAULT_HEATING_TARGET_SCHEDULE,
  DEFAULT_HOT_WATER_SCHEDULE,
} from './default-schedules';
import { fallbackOf, hasUsableCapabilities, mainTypeOf, targetOf, toUiSchedule, validateData } from './read-schedule';

export type HeatPumpScheduleUiState = 'OVERVIEW' | 'DAY_DETAILS' | 'BLOCK_DETAILS';

const CLASS_NAME = 'HeatPumpScheduleService';
const DEFAULT_MINIMUM_MINUTES = 10;

/** The state of the schedule screens of the heating or the hot water. It lives as long as their host. */
@Injectable()
export class HeatPumpScheduleService {
  private readonly facade = inject(HeatPumpFacade);
  private readonly heatPumpApi = inject(PublicHeatPumpApi);
  private readonly analytics = inject(AnalyticsService);
  private readonly destroyRef = inject(DestroyRef);

  private readonly uiState = new BehaviorSubject<HeatPumpScheduleUiState>('OVERVIEW');
  private readonly heatPump = toSignal(this.facade.heatPump$, { requireSync: true });
  private readonly isHeatPumpMissing = toSignal(this.facade.isMissing$, { requireSync: true });
  private readonly isFacadeProcessing = toSignal(this.facade.isProcessing$, { requireSync: true });
  private readonly load = signal<'running' | 'done' | 'failed'>('done');

  readonly uiState$ = this.uiState.asObservable();
  /** Undefined when the address names something without a schedule. */
  readonly thermalType = signal<ScheduledThermalType | undefined>(undefined);
  readonly isHeatingType = computed(() => this.thermalType() === 'HEATING');
  readonly isHotWaterType = computed(() => this.thermalType() === 'HOT_WATER');
  /** The week of an earlier visit may be out of date, so after a failed load it is not offered for editing. */
  readonly hasFailed = computed(() => this.load() === 'failed' || (this.isHeatingType() && this.isHeatPumpMissing()));

  private readonly heatPumpSpecificDetails = computed(() => {
    const type = this.thermalType();
    return type && !this.hasFailed() && (type === 'HOT_WATER' || this.heatPump())
      ? this.facade.detailsOf[type]()
      : undefined;
  });
  private readonly capabilities = computed(() => this.heatPumpSpecificDetails()?.capabilities.schedule);
  /** Every save sends the whole week. */
  private readonly schedule = serverValue(
    () => this.heatPumpSpecificDetails()?.schedule,
    (schedule) => {
      const [type, weekday, stored] = [this.thermalType(), this.weekdayToEdit(), this.heatPumpSpecificDetails()];
      if (!type || !schedule || !stored) return of(false);
      if (weekday) {
        const before = this.attempts.withoutLost(stored.schedule[weekday], this.dayToEdit);
        this.attempts.remember(schedule[weekday], before);
      }
      return this.facade.updateHeatPumpSchedule(type, schedule);
    },
    { reload: () => this.readWeek(), readFirst: true },
  );

  readonly isInitialDataSetupComplete = computed(() => !!this.heatPumpSpecificDetails());
  readonly hasValidData = computed(() => {
    const details = this.heatPumpSpecificDetails();
    return !!details && validateData(details.schedule, details.capabilities.schedule);
  });
  readonly automaticScheduleAvailable = computed(() => !!this.heatPumpSpecificDetails()?.automaticScheduleAvailable);
  readonly scheduleDayType = computed(() => this.heatPumpSpecificDetails()?.scheduleDayType?.active ?? null);
  readonly isRoomGuidedModeActive = computed(
    () => this.isHeatingType() && !!this.heatPump()?.heating.roomGuidedModeActive,
  );
  readonly mainTemperatureType = this.read((_, caps) => mainTypeOf(caps));
  readonly customCapabilities = this.read((_, caps) => caps.customSetpointValue);
  readonly targetTemperature = this.read(targetOf);
  readonly fallbackTemperature = this.read(fallbackOf);
  readonly heatPumpUiSchedule = this.read((week, caps) => toUiSchedule(week, caps, this.isRoomGuidedModeActive()));

  /** The mode that the user has chosen, until the heat pump tells its own again. */
  readonly requestedScheduleType = linkedSignal<unknown, HeatPumpScheduleType | undefined>({
    source: this.heatPump,
    computation: () => undefined,
  });
  readonly isProcessing = computed(
    () =>
      this.isFacadeProcessing() || this.load() === 'running' || this.schedule.busy() || !!this.requestedScheduleType(),
  );

  /** Undefined until a day has been opened. */
  readonly weekdayToEdit = signal<Weekday | undefined>(undefined);
  /** Undefined while a block is being added. */
  scheduleBlockToEdit?: HeatPumpScheduleBlock;
  /** As it was when the block was opened. */
  private dayToEdit: HeatPumpScheduleBlock[] = [];
  /** To save the opened block. */
  private attempts = new RecordChanges<HeatPumpScheduleBlock[]>();

  constructor() {
    const firstDisplay = effect(() => {
      const caps = this.capabilities();
      if (!caps || !hasUsableCapabilities(caps)) return;
      const view = this.hasValidData() ? 'scheduleOverview' : 'overwriteConfirmation';
      untracked(() => this.track('shown', view + this.analyticsName()));
      firstDisplay.destroy();
    });
  }

  init(type: string): boolean {
    const isKnown = type === 'HEATING' || type === 'HOT_WATER';
    this.thermalType.set(isKnown ? type : undefined);
    this.updateUiState('OVERVIEW');
    if (isKnown) this.loadDetails();
    return isKnown;
  }

  loadDetails(): void {
    this.load.set('running');
    if (this.isHeatingType()) this.heatPumpApi.initializeHeatPump();
    this.loadWeek()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((hasArrived) => this.load.set(hasArrived ? 'done' : 'failed'));
  }

  updateUiState(state: HeatPumpScheduleUiState): void {
    if (state !== this.uiState.value) this.uiState.next(state);
  }

  editDayDetails(weekday: Weekday): void {
    this.weekdayToEdit.set(weekday);
    this.updateUiState('DAY_DETAILS');
  }

  /** A block is known by its start, since the day view lists only the main ones. Without one a block is added. */
  editScheduleBlock(start?: string): void {
    const weekday = this.weekdayToEdit();
    this.dayToEdit = (weekday && this.schedule.shown()?.[weekday]) ?? [];
    this.scheduleBlockToEdit = this.dayToEdit.find((block) => block.start === start);
    this.attempts = new RecordChanges();
    this.updateUiState('BLOCK_DETAILS');
  }

  getMinimalBlockDuration(): number {
    return this.capabilities()?.minBlockLengthInMinutes ?? DEFAULT_MINIMUM_MINUTES;
  }

  /** The times of the opened block, or a proposal for a new one. */
  getFirstTimes(): BlockTimes {
    return this.scheduleBlockToEdit ?? proposedTimes(this.dayToEdit, this.getMinimalBlockDuration());
  }

  /** Whether a changed block makes its neighbours grow, instead of leaving time to the fallback. */
  adjustsNeighbours(): boolean {
    return this.isHeatingType() && !this.fallbackTemperature();
  }

  /**
   * Saves the opened day with the block put into it, or with the opened block deleted. Throws a `ScheduleBlockError` when
   * the day that the user sees does not allow that.
   */
  saveBlock(block: HeatPumpScheduleBlock | null): Promise<boolean> {
    const { dayToEdit: seen, scheduleBlockToEdit: opened, attempts } = this;
    const [caps, weekday] = [this.capabilities(), this.weekdayToEdit()];
    if (!caps || !weekday) return Promise.resolve(false);
    AppLogger.log(CLASS_NAME, !block ? 'Delete block' : opened ? 'Edit block' : 'Add block')();
    const onOverlap = (kind: OverlapKind) =>
      this.track('changed', `Overlap ${kind} for ${mainTypeOf(caps)} schedule blocks`);
    const adjustsNeighbours = this.adjustsNeighbours();
    const createNewValidDay = (stored: HeatPumpScheduleBlock[], tell?: typeof onOverlap) => {
      const [day, found] = findOpenedBlock(stored, seen, opened, !block);
      const change = { block, replaces: found?.start };
      return adjustsNeighbours ? changeWholeDay(day, change, caps) : changeMainBlocks(day, change, caps, tell);
    };
    const asSeen = createNewValidDay(seen, onOverlap);
    return this.updateHeatPumpSchedule(({ [weekday]: stored }) => {
      try {
        return { [weekday]: createNewValidDay(attempts.withoutLost(stored, seen)) };
      } catch {
        return { [weekday]: asSeen };
      }
    });
  }

  /** Saves the week with a part of it changed, after the saves before it. Tells whether it was saved. */
  updateHeatPumpSchedule(change: (schedule: HeatPumpSchedule) => Partial<HeatPumpSchedule>): Promise<boolean> {
    return this.schedule.change(
      (schedule) => schedule && withGroupedDays({ ...schedule, ...change(schedule) }, this.scheduleDayType()),
    );
  }

  copySchedule(source: Weekday, target: Weekday): Promise<boolean> {
    return this.updateHeatPumpSchedule((schedule) => ({ [target]: schedule[source] }));
  }

  resetToDefaults(): Promise<boolean> {
    this.analytics.trackClickEvent('heatPump', { event_label: `confirmOverwrite${this.analyticsName()}` });
    const takesTarget = this.capabilities()?.targetSetpointValue.supported;
    const heating = takesTarget ? DEFAULT_HEATING_TARGET_SCHEDULE : DEFAULT_HEATING_CUSTOM_SCHEDULE;
    return this.schedule.choose(this.isHotWaterType() ? DEFAULT_HOT_WATER_SCHEDULE : heating);
  }

  updateHeatingScheduleType(scheduleType: HeatPumpScheduleType): void {
    this.requestedScheduleType.set(scheduleType);
    this.facade.updateHeatingScheduleType(scheduleType);
  }

  updateScheduleDayType(dayType: ScheduleDayType): void {
    const type = this.thermalType();
    if (type) this.facade.updateScheduleDayType(type, dayType);
  }

  private loadWeek(withDialog = false): Observable<boolean> {
    return this.isHeatingType()
      ? this.facade.loadHeatPumpHeating(withDialog)
      : this.facade.loadHeatPumpHotWater(withDialog);
  }

  /** Fails when the week does not arrive. */
  private readWeek(): Observable<unknown> {
    return this.loadWeek(!startsQuietly()).pipe(
      tap((hasArrived) => {
        if (!hasArrived) throw new Error('The week could not be read');
      }),
    );
  }

  /** One fact about a valid week, with the changes that are still being saved. */
  private read<T>(of: (schedule: HeatPumpSchedule, caps: HeatPumpScheduleCapabilities) => T) {
    return computed(() => {
      const [schedule, caps] = [this.schedule.shown(), this.capabilities()];
      return schedule && caps && this.hasValidData() ? of(schedule, caps) : null;
    });
  }

  private analyticsName(): string {
    return this.isHeatingType() ? 'Heating' : 'HotWater';
  }

  private track(event: string, label: string): void {
    this.analytics.trackEvent(event, 'heatPump', { event_label: label });
  }
}
