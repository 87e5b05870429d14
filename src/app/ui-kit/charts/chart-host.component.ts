import {
  Component,
  OnDestroy,
  booleanAttribute,
  computed,
  effect,
  input,
  linkedSignal,
  output,
  untracked,
} from '@angular/core';
import { clamp } from '../../base/values';
import { CHART_HEIGHT, layOutChart } from './chart-layout';
import { ChartPointerDirective } from './chart-pointer.directive';
import { ChartSpec } from './chart-spec';
import { ChartTooltipComponent, tooltipText } from './chart-tooltip.component';
import { injectElementSize } from './element-size';

let charts = 0;

/** How many times larger than usual the user wants texts. Labels end at 16 px, as the tooltips do. */
const textSize = (): number => clamp(parseFloat(getComputedStyle(document.documentElement).fontSize) / 16, 1, 1.6);

/**
 * Draws a `ChartSpec` as wide as it stands. A new spec changes the drawing in place; with `--chart-transition` set to a
 * duration, columns and lines move to their new values. Its content is laid over the chart.
 */
@Component({
  selector: 'app-chart-host',
  imports: [ChartPointerDirective, ChartTooltipComponent],
  templateUrl: './chart-host.component.html',
  styleUrl: './chart-host.component.css',
  host: {
    '[style.height.px]': 'height()',
    '[style.--label-size]': 'drawing()?.size',
    '[style.--label-size-above]': 'drawing()?.sizeAbove',
    '[class.is-loading]': 'loading()',
  },
})
export class ChartHostComponent implements OnDestroy {
  private readonly name = `chart${++charts}`;
  private readonly size = injectElementSize();
  private readonly width = computed(() => this.size().width);
  private toldFocus: number | null = null;

  readonly spec = input.required<ChartSpec>();
  /** Grey, pulsing and out of reach. */
  readonly loading = input(false, { transform: booleanAttribute });
  readonly tooltipVisibleChange = output<boolean>();
  /** The stop that has the focus, or null when none has it any more. */
  readonly pointFocus = output<number | null>();

  protected readonly height = computed(() => this.spec().height ?? CHART_HEIGHT);
  protected readonly drawing = computed(() =>
    this.width() ? layOutChart(this.spec(), this.width(), this.name, textSize()) : null,
  );
  protected readonly stops = computed(() => (this.loading() ? [] : (this.drawing()?.stops ?? [])));
  protected readonly startIndex = computed(() => {
    const focus = this.spec().focus;
    return Math.max(0, focus?.stops.indexOf(focus.start ?? NaN) ?? 0);
  });
  /** The focus outlasts new data, as far as they still have its stop. */
  protected readonly focusIndex = linkedSignal<number, number | null>({
    source: () => this.stops().length,
    computation: (count, previous) => ((previous?.value ?? count) < count ? previous!.value : null),
  });

  protected readonly focus = computed(() => {
    const [index, drawing, focus] = [this.focusIndex(), this.drawing(), this.spec().focus];
    if (index === null || !drawing || !focus) return null;
    const at = focus.stops[index];
    return {
      at,
      x: drawing.stops[index],
      tooltip: focus.tooltip(at),
      markers: drawing.series.flatMap(({ markers = [] }) => markers.filter((marker) => marker.at === at)),
    };
  });

  protected readonly valueText = computed(() => {
    const focus = this.spec().focus;
    if (!focus || !this.stops().length) return null;
    return tooltipText(this.focus()?.tooltip ?? focus.tooltip(focus.stops[this.startIndex()]));
  });

  constructor() {
    effect(() => {
      const at = this.focus()?.at ?? null;
      untracked(() => this.tellFocus(at));
    });
  }

  /** What has faded beneath the tooltip must come back when the chart goes. */
  ngOnDestroy(): void {
    this.tellFocus(null);
  }

  private tellFocus(at: number | null): void {
    if (at === this.toldFocus) return;
    const wasVisible = this.toldFocus !== null;
    this.toldFocus = at;
    this.pointFocus.emit(at);
    if (wasVisible !== (at !== null)) this.tooltipVisibleChange.emit(!wasVisible);
  }
}
