/*
 * Shows one day of a room's climate and turns swipes, arrow keys and the calendar into changes of
 * that day. ShownDay holds the state: a slide moves askedDate at once and date only when the slide
 * is over, while the calendar sets date directly. A new date makes ShownDay load, and its latest
 * report decides the room's name and which layer buttons apply. Inside a web view the component
 * may also turn the screen, and closes in a different way.
 */
import {
  ChangeDetectorRef,
  Component,
  DestroyRef,
  ElementRef,
  WritableSignal,
  afterNextRender,
  computed,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import { dayOf } from '../../../base/time/home-clock';
import { DateTime } from '../../../base/time/date-time';
import { FormattedDatePipe } from '../../../base/time/formatted-date.pipe';
import { AnalyticsService } from '../../../host/analytics/analytics.service';
import { CompatibilityService } from '../../../host/bridge/compatibility.service';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { injectLeave } from '../../../host/navigation/leave';
import { SwipeDirective } from '../../../ui-kit/behaviours/swipe.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { IconButtonComponent } from '../../../ui-kit/buttons/icon-button.component';
import { LoadingSpinnerComponent } from '../../../ui-kit/buttons/loading-spinner.component';
import { BELOW_MIDDLE } from '../../../ui-kit/dates/calendar-overlay-base.directive';
import { DatePickerDirective } from '../../../ui-kit/dates/date-picker.directive';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../../ui-kit/icons/symbol-names';
import { panelTitle } from '../../../ui-kit/panel/page-title.service';
import { shiftDay } from '../../data/shift-day';
import { ClimateReportChartComponent } from '../chart/climate-report-chart.component';
import { ClimateReportService } from '../data/climate-report.service';
import { ClimateReportZvUpsellingComponent } from './climate-report-zv-upselling.component';
import { Layer, layerSwitches } from './layer-switches';
import { ShownDay } from './shown-day.service';

/**
 * The wait between asking for a day and loading it. Two swipes to the right within it, starting on
 * 20 March, move askedDate to 18 March, and the first timer to end goes straight there without
 * loading the 19th.
 */
const SLIDE_MS = 400;
const TITLE = $localize`Climate Report`;

/**
 * Heat request and air conditioning share place 1. They can't collide, as a report has one room
 * type and each button wants a different one.
 */
const BUTTONS: { layer: Layer; place: number; symbol: SymbolName; label: string }[] = [
  { layer: 'showHeatRequest', place: 1, symbol: 'space-heating', label: $localize`Heat request` },
  { layer: 'showAcPower', place: 1, symbol: 'power-off', label: $localize`Air conditioning activity` },
  { layer: 'showHumidity', place: 2, symbol: 'humidity', label: $localize`Humidity` },
  { layer: 'showSun', place: 3, symbol: 'weather-adaptation', label: $localize`Sunshine` },
  { layer: 'showHotWater', place: 4, symbol: 'domestic-hot-water', label: $localize`Hot water production` },
];

/** The day chart of a room, with the ways to other days and the switches of its layers. */
@Component({
  selector: 'app-climate-report',
  imports: [
    ButtonComponent,
    ClimateReportChartComponent,
    ClimateReportZvUpsellingComponent,
    DatePickerDirective,
    FormattedDatePipe,
    IconButtonComponent,
    LoadingSpinnerComponent,
    SvgSymbolDirective,
    SwipeDirective,
  ],
  providers: [ClimateReportService, ShownDay],
  templateUrl: './climate-report.component.html',
  styleUrl: './climate-report.component.css',
  host: {
    '[class.is-page]': 'isWebView',
    '[attr.role]': 'isWebView ? "main" : null',
    '(document:keydown)': 'handleKeyboardEvent($event)',
  },
})
export class ClimateReportComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly webView = inject(WebViewService);
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly leave = injectLeave();
  protected readonly isWebView = this.webView.isWebView;
  /**
   * The service is injected only in a web view, as the left side is checked first.
   */
  private readonly turnsScreen = this.isWebView && inject(CompatibilityService).supportsOrientationChange();

  protected readonly day = inject(ShownDay);
  protected readonly layers = layerSwitches(this.day.roomId);
  protected readonly roomName = computed(() => this.day.latest()?.roomName);
  protected readonly title = TITLE;
  protected readonly buttons = computed(() => {
    const report = this.day.latest();
    // Only an explicit null removes the button. Before the first report the value is undefined, so
    // the button is there.
    const homeHasHotWater = report?.hotWaterProduction !== null;
    const applies: Partial<Record<Layer, boolean>> = {
      showHeatRequest: report?.roomType === 'HEATING',
      showAcPower: report?.roomType === 'AIR_CONDITIONING',
      showHotWater: homeHasHotWater,
    };
    // Layers without an entry, humidity and sunshine, apply to every room.
    return BUTTONS.filter(({ layer }) => applies[layer] ?? true);
  });

  /**
   * Reduced to a boolean so that a renewed report doesn't end the focus state; only the chart's
   * coming or going does.
   */
  private readonly hasChart = computed(() => !!this.day.climateReportData());
  /** The focus state ends with its chart. */
  protected readonly focused = linkedSignal({ source: this.hasChart, computation: () => false });
  protected readonly swipingRight = signal(false);
  protected readonly swipingLeft = signal(false);
  private readonly hasSlidOut = signal(false);
  /** A chart that has slid out stays away until the next one is there; one left by the calendar stays in view. */
  protected readonly loading = computed(() => this.hasSlidOut() && this.day.status() === 'loading');

  protected readonly calendarPosition = BELOW_MIDDLE;

  constructor() {
    panelTitle(() => TITLE);
    // The enclosing panel can be looked up only once this element is in the document. Without such
    // a panel nothing is labelled.
    afterNextRender(() => this.host.closest('.b-panel')?.setAttribute('aria-label', TITLE));
    if (!this.isWebView) {
      // A width of exactly 700 pixels counts as above.
      const variant = window.innerWidth < 700 ? 'screenSizeBelow700px' : 'screenSizeAbove700px';
      inject(AnalyticsService).trackEvent('shown', 'climateReport', { screen: 'climateReportForDesktop', variant });
    }
    if (this.turnsScreen) {
      this.turnScreen('LANDSCAPE');
      // The orientation outlives this component unless it is handed back here.
      this.destroyRef.onDestroy(() => this.turnScreen('AUTO'));
    }
  }

  /**
   * Listens on the whole document, so the arrows work without focus in the chart: the target is
   * then the body, which contains this element. A key pressed in an element beside this one fails
   * both tests.
   */
  protected handleKeyboardEvent({ key, target, defaultPrevented, altKey, ctrlKey, metaKey }: KeyboardEvent): void {
    // The calendar and dialogs lie beside this element, and keep their keys.
    const isOurs = target instanceof Node && (this.host.contains(target) || target.contains(this.host));
    // Combinations such as Alt and the left arrow stay with the browser.
    if (!isOurs || defaultPrevented || altKey || ctrlKey || metaKey) return;
    // The left arrow acts like a finger moving right: both bring the day before.
    if (key === 'ArrowLeft') this.swipeRight();
    if (key === 'ArrowRight') this.swipeLeft();
  }

  protected swipeRight(): void {
    this.slide(this.swipingRight, -1, this.day.hasPrevious());
  }

  protected swipeLeft(): void {
    this.slide(this.swipingLeft, 1, this.day.hasNext());
  }

  protected onDateChange(date: DateTime): void {
    // Read before the date changes, so that it speaks of the day being left. If that day has
    // loaded, this gives false and its chart stays in view while the picked day loads; if a
    // slid-out chart is still awaited, the spinner state goes on.
    this.hasSlidOut.set(this.loading());
    this.day.date.set(dayOf(date));
  }

  protected onFocusChange(focused: boolean): void {
    this.focused.set(focused);
    // The Tab key ends the focus state, and must find the buttons before the browser acts on it.
    if (!focused) this.changeDetector.detectChanges();
  }

  protected onClose(): void {
    // With a turned screen the component leaves by navigation even in a web view.
    if (this.isWebView && !this.turnsScreen) void this.webView.closeWindow();
    else this.leave();
  }

  private slide(swiping: WritableSignal<boolean>, days: number, isReachable: boolean): void {
    if (this.focused() || !isReachable) return;
    const { askedDate, date } = this.day;
    // Moved before the timer starts, so hasPrevious and hasNext already judge the next swipe from
    // the new day and can't let it run past the limits.
    askedDate.update((day) => shiftDay(day, days));
    swiping.set(true);
    timer(SLIDE_MS)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        swiping.set(false);
        // The chart was focused during the slide: the day stays, and askedDate falls back to it.
        if (this.focused()) {
          askedDate.set(date());
          return;
        }
        this.hasSlidOut.set(true);
        date.set(askedDate());
      });
  }

  private turnScreen(screenOrientation: 'LANDSCAPE' | 'AUTO'): void {
    void this.webView.sendMessageToMobile('uiComponentState', { screenOrientation });
  }
}
