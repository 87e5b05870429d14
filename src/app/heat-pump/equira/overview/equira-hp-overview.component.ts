/*
 * Holds the overview's choice of circuit and day, and decides when the Equira state is loaded
 * afresh. A clock signal feeds the current time, the start of today and the selected day, so the
 * view moves on without input. The same signal reruns the effect that checks the age of the state.
 */
import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addDays, setHours, startOfDay } from 'date-fns';
import { injectRenewalTimes } from '../../../base/time/renewal-times';
import { DateTime, toDateTime } from '../../../base/time/date-time';
import { startOfHour } from '../../../base/time/home-clock';
import { isOlder } from '../../../base/time/is-older';
import { HomeFacade } from '../../../core/home/home.facade';
import { DateSliderComponent } from '../../../ui-kit/dates/date-slider.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { PanelStateService } from '../../../ui-kit/panel/panel-state.service';
import { SegmentControlItemComponent } from '../../../ui-kit/select/segment-control-item.component';
import { SegmentControlComponent } from '../../../ui-kit/select/segment-control.component';
import { CostOfHeatComponent } from '../cost-of-heat/cost-of-heat.component';
import { EquiraNoticeComponent } from '../equira-notice.component';
import { equiraSignals, heatPumpSignals } from '../equira-signals';
import { EquiraSyncService } from '../equira-sync.service';
import { injectRelativePages } from '../settings/equira-navigation';

const MAX_AGE_MS = 30 * 60_000;

/** The choice of circuit and day around the cost of heat. */
@Component({
  selector: 'app-equira-hp-overview',
  imports: [
    CostOfHeatComponent,
    DateSliderComponent,
    EquiraNoticeComponent,
    SegmentControlComponent,
    SegmentControlItemComponent,
    SettingsPageComponent,
  ],
  templateUrl: './equira-hp-overview.component.html',
  styles: ':host { display: block; height: 100%; }',
})
export class EquiraHpOverviewComponent {
  protected readonly panelState = inject(PanelStateService);
  protected readonly pages = injectRelativePages();
  protected readonly equira = equiraSignals();
  protected readonly heatPump = heatPumpSignals();
  protected readonly home = toSignal(inject(HomeFacade).home$);

  /** The panel may stay open on a wall, so it follows the clock. */
  private readonly hour = toSignal(injectRenewalTimes(), { initialValue: startOfHour(Date.now()) });
  private readonly time = computed(() => toDateTime(this.hour()));
  private readonly startOfToday = computed(() => startOfDay(this.time()).getTime());
  /** Undefined while the panel follows today. */
  private readonly chosenDay = signal<DateTime | undefined>(undefined);
  /**
   * A chosen day takes on the clock's hour: yesterday, chosen while the clock says 14:00, becomes
   * yesterday at 14:00.
   */
  protected readonly selectedDate = computed((): DateTime => {
    const day = this.chosenDay();
    return day ? setHours(day, this.time().getHours()) : this.time();
  });
  /**
   * Tomorrow, which moves along with the clock.
   */
  protected readonly lastDay = computed(() => addDays(this.time(), 1));

  /**
   * Undefined is not false, so room heating is shown until the heat pump has loaded. Hot water
   * comes first only if heating is ruled out and hot water is available. The user's choice lasts
   * until this default changes; the inner `computed` keeps a step from undefined to true from
   * resetting it.
   */
  protected readonly showingSpaceHeating = linkedSignal(
    computed(() => this.heatPump.hasHeating() !== false || !this.heatPump.hasHotWater()),
  );

  /** A state of yesterday that could not be renewed must not pass for today's. */
  protected readonly hasFailed = computed(
    () => this.equira.hasFailed() || (!this.equira.isLoading() && !!this.equira.state() && !this.isOfToday()),
  );

  constructor() {
    inject(EquiraSyncService);
    this.heatPump.load();
    // An old state is renewed when the panel opens, at each full hour, and after a change of the week.
    effect(() => {
      // Read only to make the effect depend on the clock, as the checks below may stop before they
      // read it.
      this.hour();
      const { loadedAt, weekChangedAt } = this.equira.service;
      // At 11:00 a state loaded at 10:10 is 50 minutes old and is renewed, while one from 10:45 is
      // kept. After midnight even a state from 23:50 is renewed, because it is not of today.
      const isOld = loadedAt < weekChangedAt() || !this.isOfToday() || isOlder(loadedAt, MAX_AGE_MS);
      // Untracked, so that an arriving state does not rerun the effect. Where there is no state
      // yet, nothing is renewed here.
      untracked(() => isOld && this.equira.state() && this.equira.service.updateState());
    });
  }

  protected chooseDay(day: DateTime): void {
    const start = startOfDay(day);
    // Picking today clears the choice, so the panel moves on at midnight; a stored date would hold
    // it on the old day.
    this.chosenDay.set(start.getTime() === this.startOfToday() ? undefined : start);
  }

  private isOfToday(): boolean {
    // A load at exactly midnight counts as today's.
    return this.equira.service.loadedAt >= this.startOfToday();
  }
}
