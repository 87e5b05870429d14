import { Component, booleanAttribute, computed, effect, input, linkedSignal, output } from '@angular/core';
import { HOUR_MS } from '../../../base/time/home-clock';
import { DateTime } from '../../../base/time/date-time';
import { deepEqual } from '../../../base/values';
import { ChartHostComponent } from '../../../ui-kit/charts/chart-host.component';
import { ChartFocus, ChartSpec, Series, Tooltip } from '../../../ui-kit/charts/chart-spec';
import { prefersLessMotion } from '../../../ui-kit/floating/play-animation';
import { bars, getStepSize, hourLabels, lineArea, middleOf, valueAxis } from './combo-chart-parts';
import { boundsOfDay } from './day-series';
import { ChartSeriesInput } from './time-series';

const TRANSITION_MS = 500;
const NOW_COLORS = { pill: 'var(--color-price-now)', color: 'var(--color-price-now-text)' };

/** A bar for each hour of a day, and over them a line on an axis of its own. */
@Component({
  selector: 'app-time-series-combo-chart',
  imports: [ChartHostComponent],
  template: `<app-chart-host [spec]="spec()" [loading]="isLoading()" (pointFocus)="highlight($event)" />`,
  styles: ':host { display: block; --chart-transition: 500ms; }',
})
export class TimeSeriesComboChartComponent {
  readonly primaryDataInput = input.required<ChartSeriesInput>();
  readonly secondaryDataInput = input<ChartSeriesInput | null>(null);
  /** The day that is drawn, at the start of the hour that is marked. */
  readonly selectedDate = input.required<DateTime>();
  readonly isLoading = input(false, { transform: booleanAttribute });
  /** What screen readers are told of an hour. Without it the chart is a grey placeholder. */
  readonly describeHour = input<(hour: number) => Tooltip>();
  /** The start of the hour that the user points at, or null when that ends. */
  readonly currentlyHighlightedHour = output<number | null>();

  private readonly neededSteps = computed(
    () => [this.primaryDataInput(), this.secondaryDataInput()].map((series) => getStepSize(series?.data)),
    { equal: deepEqual },
  );
  private readonly drawnSeries = computed(() => {
    const { id, data } = this.primaryDataInput();
    return [id, !data.length, this.secondaryDataInput()?.id].join();
  });
  /** New values of the same series first move on the old axes, and then the axes follow them. */
  private readonly steps = linkedSignal<{ series: string; needed: number[] }, number[]>({
    source: () => ({ series: this.drawnSeries(), needed: this.neededSteps() }),
    computation: ({ series, needed }, previous) => (previous?.source.series === series ? previous.value : needed),
  });

  protected readonly spec = computed((): ChartSpec => {
    const [primary, secondary, day] = [this.primaryDataInput(), this.secondaryDataInput(), this.selectedDate()];
    const [step, secondStep] = this.steps();
    const describe = this.describeHour();
    const { start, end } = boundsOfDay(day);
    const hours = primary.data.map(({ timestamp }) => timestamp);
    const marked = middleOf(day.getTime());
    const zeroLine: Series = {
      id: 'zero',
      kind: 'line',
      width: 1,
      color: 'var(--color-chart-axis)',
      points: [start, end].map((x) => ({ x, y: 0 })),
    };
    const focus: ChartFocus | undefined = describe && {
      stops: hours.map(middleOf),
      start: marked,
      tooltip: (x) => describe(x - HOUR_MS / 2),
      place: 'none',
      dimsColumns: true,
    };
    const color = describe ? 'var(--color-accent)' : 'var(--color-bone)';
    const now = { x: marked, above: true, hiddenByFocus: true, text: $localize`Now`, ...NOW_COLORS };
    const isToday = start <= Date.now() && Date.now() < end;
    // At the day's ends the word would cover a unit.
    const namesNow = !!describe && isToday && day.getHours() >= 2 && day.getHours() < 22;
    return {
      label: $localize`Cost of heat`,
      height: 210,
      margin: { top: 50, right: 12, bottom: 16, left: 12 },
      x: { min: start, max: end },
      y: [
        { ...valueAxis(step, describe && primary.unit), grid: 'solid' },
        ...(secondary ? [valueAxis(secondStep, secondary.unit)] : []),
      ],
      series: [
        ...(secondary ? lineArea(secondary, secondStep, day, hours) : []),
        zeroLine,
        bars(primary, step, color, describe ? Date.now() : 0),
      ],
      labels: [...hourLabels(day), ...(namesNow ? [now] : [])],
      rules: describe && [
        { x: marked, color: 'var(--color-chart-label)', dashed: true, tall: true, hiddenByFocus: true },
      ],
      focus,
    };
  });

  constructor() {
    effect((onCleanup) => {
      const needed = this.neededSteps();
      if (deepEqual(needed, this.steps())) return;
      const delay = prefersLessMotion() ? 0 : TRANSITION_MS;
      const timer = setTimeout(() => this.steps.set(needed), delay);
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected highlight(middle: number | null): void {
    this.currentlyHighlightedHour.emit(middle === null ? null : middle - HOUR_MS / 2);
  }
}
