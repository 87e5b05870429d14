/*
 * Shows a day's climate as a chart and keeps it in step with its data, its size and the time
 * pointed at. Data and measured size combine into a plot, from which the drawing is derived; the
 * focus directive adds a position, from which come the reading, the spoken text and the marks.
 * These are computed signals, so moving the pointer renews the reading but not the drawing. Size
 * is the one value set by hand, after the first render and after a resize.
 */
import {
  Component,
  ElementRef,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IS_WEBVIEW } from '../../../base/is-webview';
import { deepEqual } from '../../../base/values';
import { injectElementSize } from '../../../ui-kit/charts/element-size';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ClimateReportData } from '../data/climate-report-data';
import { ChartFocusDirective } from './chart-focus.directive';
import { drawChart, highlightAreas } from './climate-drawing';
import { iconAddress } from './climate-formats';
import { focusMarks, readingAt, spokenReading } from './climate-reading';
import { ClimateReportLayersComponent } from './climate-report-layers.component';
import { climateReportCompactLayout, climateReportLargeLayout } from './climate-report-layout';
import { ClimateReportTooltipComponent } from './climate-report-tooltip.component';
import { Size, plotOf } from './climate-scales';

const RESIZE_QUIET_MS = 200;

/** One day of a room. The plot fills the element, and the stripes stand in the margin below it. */
@Component({
  selector: 'app-climate-report-chart',
  imports: [ChartFocusDirective, ClimateReportLayersComponent, ClimateReportTooltipComponent, SvgSymbolDirective],
  templateUrl: './climate-report-chart.component.html',
  styleUrls: ['./climate-report-chart.component.css', './stripe-colors.css'],
  host: {
    '[class.swipe-right]': 'swipeRight()',
    '[class.swipe-left]': 'swipeLeft()',
    '[class.loading]': 'loading()',
    '[style.margin-bottom.px]': 'layoutConfiguration.marginBottom',
  },
})
export class ClimateReportChartComponent {
  /** The chart can be created before its data: it is empty then, and measures its size meanwhile. */
  readonly climateReportData = input<ClimateReportData>();
  readonly showHeatRequest = input<boolean>();
  readonly showAcPower = input<boolean>();
  readonly showHumidity = input<boolean>();
  readonly showSun = input<boolean>();
  readonly showHotWater = input<boolean>();
  readonly swipeRight = input(false);
  readonly swipeLeft = input(false);
  readonly loading = input(false);
  readonly focusChange = output<boolean>();

  /**
   * Chosen once, since an element does not move between a web view and a browser.
   */
  protected readonly layoutConfiguration = inject(IS_WEBVIEW) ? climateReportCompactLayout : climateReportLargeLayout;
  protected readonly icon = iconAddress;

  /**
   * Compared by content, because each measurement makes a new object and an unchanged size must
   * not rebuild the plot.
   */
  private readonly size = signal<Size | undefined>(undefined, { equal: deepEqual });
  protected readonly plot = computed(() => {
    const [data, size] = [this.climateReportData(), this.size()];
    return data && size && plotOf(data, size, this.layoutConfiguration);
  });
  protected readonly drawing = computed(() => {
    const plot = this.plot();
    return plot && drawChart(plot);
  });

  private readonly pointer = viewChild(ChartFocusDirective);
  /**
   * The data comes from the directive's own plot, so that the position and the day belong
   * together. The reading also exists outside the focus state, where it feeds the spoken text.
   */
  private readonly reading = computed(() => {
    const pointer = this.pointer();
    return pointer && readingAt(pointer.plot().data, pointer.position());
  });
  protected readonly spoken = computed(() => {
    const reading = this.reading();
    return reading && spokenReading(reading);
  });
  /** Only there in the focus state. */
  protected readonly focus = computed(() => {
    const [plot, reading] = [this.plot(), this.reading()];
    return plot && reading && this.pointer()?.focused() ? { reading, ...focusMarks(plot, reading) } : undefined;
  });
  /**
   * The focus object is new at each move, but this number stays equal within a stripe, which
   * spares the highlight areas from being rebuilt.
   */
  protected readonly highlighted = computed(() => this.focus()?.highlighted);
  protected readonly highlight = computed(() => {
    const plot = this.plot();
    // Index -1 finds no stripe, so nothing is highlighted without focus. The fallback must not
    // catch 0, the first stripe.
    const stripe = plot?.data.stripeSeries[this.highlighted() ?? -1];
    return stripe && highlightAreas(plot, stripe);
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const measure = (): void => this.size.set({ width: host.clientWidth, height: host.clientHeight });
    const liveSize = injectElementSize();
    // The first size is taken without the quiet time, so the chart need not wait for it.
    afterNextRender(measure);
    effect((onCleanup) => {
      // Reading the signal makes the effect run again at each change of size. The cleanup cancels
      // the timer before, so a series of changes 50 ms apart leads to one measurement, 200 ms
      // after the last. It also runs when the component is destroyed.
      liveSize();
      const quiet = setTimeout(measure, RESIZE_QUIET_MS);
      onCleanup(() => clearTimeout(quiet));
    });
  }
}
