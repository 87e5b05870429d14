import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  afterRenderEffect,
  computed,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { auditTime, debounceTime, fromEvent, merge, tap } from 'rxjs';
import { observeElementResize } from '../../../base/streams';
import { hoursAndMinutes } from '../../../base/time/day-time-helpers';
import { dayDate } from '../../../ui-kit/temperature/day-date';
import { HeatingActivityService } from '../heating-activity.service';
import { durationText } from '../hours-minutes-seconds';
import { HeatingActivitySegment, RunningTimePoint, VISIBLE_COLUMNS } from '../running-times';
import { axisPoints, chartPoints, snapDistance } from './chart-geometry';
import { ScrollbarComponent } from './scrollbar.component';

const UPDATE_EVERY_MS = 200;
const SNAP_AFTER_MS = 500;

/** Columns that scroll sideways, newest at the right. Those in view decide what the rest of the page shows. */
@Component({
  selector: 'app-heating-activity-chart',
  imports: [ScrollbarComponent],
  templateUrl: './heating-activity-chart.component.html',
  styleUrl: './heating-activity-chart.component.css',
  host: { '(document:click)': 'onClick($event)', '[class.is-year]': 'segment() === "YEAR"' },
})
export class HeatingActivityChartComponent {
  private readonly service = inject(HeatingActivityService);
  private readonly destroyRef = inject(DestroyRef);

  readonly runningTimes = input.required<readonly RunningTimePoint[]>();
  readonly segment = input.required<HeatingActivitySegment>();

  private readonly plotRef = viewChild.required<ElementRef<HTMLElement>>('plot');
  private readonly scrollbar = viewChild.required(ScrollbarComponent);
  private readonly tooltipRef = viewChild<ElementRef<HTMLElement>>('tooltip');
  protected readonly summary = toSignal(this.service.summary$, { requireSync: true });
  private readonly selected = toSignal(this.service.selectedPoint$, { requireSync: true });
  protected readonly selectedIndex = computed(() => this.selected()?.index);
  protected readonly columnsInView = computed(() => VISIBLE_COLUMNS[this.segment()]);
  protected readonly points = computed(() => chartPoints(this.segment(), this.runningTimes()));
  protected readonly axis = computed(() => axisPoints(this.segment(), this.summary()?.dailyAverage ?? null));
  protected readonly caption = computed(() => {
    const selected = this.selected();
    if (!selected) return undefined;
    const { activity, heatingTime } = selected;
    return {
      date: dayDate(activity.startTime, this.segment() === 'YEAR' ? 'MMM Y' : 'D MMM Y'),
      time: durationText(heatingTime),
    };
  });
  /** Larger labels keep a larger distance from that of the selected day. */
  private readonly columnsBesideSelected = parseFloat(getComputedStyle(document.documentElement).fontSize) > 16 ? 2 : 1;
  private readonly firstShown = signal(0);
  protected readonly scrollWidth = signal(0);
  protected readonly place = signal({ left: 0, pointerLeft: 0, pointerLength: 0 });

  /** Measured from the right, the position stays the same when older columns come in front. */
  private lastScrollRight = 0;
  private drawnSegment?: HeatingActivitySegment;

  constructor() {
    afterNextRender(() => this.followScrolling());
    afterRenderEffect(() => {
      this.points();
      untracked(() => this.keepColumnsInView());
    });
    afterRenderEffect(() => this.placeTooltip());
  }

  private get plot(): HTMLElement {
    return this.plotRef().nativeElement;
  }

  /** The width of a column. Rounded, it would be off by whole columns after some years of them. */
  private get pitch(): number {
    return this.plot.scrollWidth / this.points().length;
  }

  private get firstInView(): number {
    return Math.round(Math.max(0, this.plot.scrollLeft) / this.pitch) || 0;
  }

  /** A day's label is wider than its column. It would touch that of the selected day, or peep in at an edge. */
  protected showsLabel(index: number): boolean {
    if (this.segment() === 'YEAR') return true;
    const distance = Math.abs(index - (this.selectedIndex() ?? Infinity));
    const isAtEdge = [-1, this.columnsInView()].includes(index - this.firstShown());
    return !distance || (this.points()[index].showXAxisLabel && distance > this.columnsBesideSelected && !isAtEdge);
  }

  protected onClick(click: MouseEvent): void {
    const index = this.columnOf(click);
    if (index !== undefined && index !== this.selectedIndex()) this.select(index);
    // The second half of a double tap would take the selection away again.
    else if (index === undefined || click.detail < 2) this.clearSelection();
  }

  /** A finger enters a column right before it clicks it, so only a mouse moves the selection. */
  protected onPointerOver(event: PointerEvent): void {
    const index = this.columnOf(event);
    if (event.pointerType === 'mouse' && this.selected() && index !== undefined) this.select(index);
  }

  protected onKeydown(event: KeyboardEvent): void {
    const count = this.columnsInView();
    const steps: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1, PageUp: -count, PageDown: count };
    const step = steps[event.key];
    if (!step && event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    const selected = this.selected();
    if (selected && !step) return this.clearSelection();
    const wanted = selected ? selected.index + (step ?? 0) : this.firstInView + count - 1;
    const index = Math.max(0, Math.min(wanted, this.points().length - 1));
    const first = Math.max(index - count + 1, Math.min(index, this.firstInView));
    if (first !== this.firstInView) this.plot.scrollLeft = first * this.pitch;
    this.select(index);
  }

  private followScrolling(): void {
    const { plot } = this;
    const scrolls$ = fromEvent(plot, 'scroll', { passive: true });
    merge(
      scrolls$.pipe(
        tap(() => (this.lastScrollRight = plot.scrollWidth - plot.scrollLeft - plot.clientWidth)),
        auditTime(UPDATE_EVERY_MS),
      ),
      scrolls$.pipe(
        debounceTime(SNAP_AFTER_MS),
        tap(() => this.snap()),
      ),
    )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.update());

    observeElementResize(plot)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        plot.scrollLeft = this.service.activeSegmentService.firstVisiblePointIndex * this.pitch;
        this.scrollWidth.set(plot.scrollWidth);
        this.placeTooltip();
      });
  }

  private keepColumnsInView(): void {
    const { plot } = this;
    if (this.segment() !== this.drawnSegment) this.lastScrollRight = 0;
    this.drawnSegment = this.segment();
    plot.scrollLeft = plot.scrollWidth - this.lastScrollRight - plot.clientWidth;
    this.scrollWidth.set(plot.scrollWidth);
    // The selected day has another index now, or has just got its figures.
    const date = this.selected()?.activity.startTime;
    if (date) this.select(this.points().findIndex((point) => point.date === date));
    this.update();
  }

  protected onScrollbarRelease(): void {
    this.snap();
    this.update();
  }

  private snap(): void {
    if (this.scrollbar().isDragged) return;
    const left = snapDistance(this.plot.scrollLeft, this.pitch);
    if (left) this.plot.scrollBy({ left, behavior: 'smooth' });
  }

  private update(): void {
    this.service.activeSegmentService.firstVisiblePointIndex = this.firstInView;
    this.firstShown.set(this.firstInView);
    this.service.calculateSummary();
    // More columns would change what the place of the thumb means while it is held.
    if (!this.scrollbar().isDragged) this.service.maybeRequestMoreData();
    const index = this.selectedIndex();
    if (index !== undefined && !this.isInView(index)) this.clearSelection();
    this.placeTooltip();
  }

  private isInView(index: number): boolean {
    return index >= this.firstInView && index < this.firstInView + this.columnsInView();
  }

  private columnOf({ target, clientX, clientY }: MouseEvent): number | undefined {
    // A mouse that slips onto the next column clicks neither of them, but the plot.
    const element = target === this.plot ? document.elementFromPoint(clientX, clientY) : (target as Node);
    const index = [...this.plot.children].findIndex((column) => column.contains(element));
    return index < 0 ? undefined : index;
  }

  private select(index: number): void {
    if (!this.isInView(index)) return;
    const activity = this.runningTimes()[index];
    const heatingTime = hoursAndMinutes(activity.runningTimeInSeconds ?? 0);
    this.service.selectedPoint$.next({ index, activity, heatingTime });
  }

  private clearSelection(): void {
    if (this.selected()) this.service.selectedPoint$.next(null);
  }

  /** Offsets are used in place of boxes on the screen, which are scaled while a panel moves. */
  private placeTooltip(): void {
    const tooltip = this.tooltipRef()?.nativeElement;
    const column = this.plot.children.item(this.selectedIndex() ?? -1) as HTMLElement | null;
    if (!tooltip || !column) return;
    const middle = column.offsetLeft - this.plot.scrollLeft + column.offsetWidth / 2;
    const room = tooltip.parentElement!.offsetWidth - tooltip.offsetWidth;
    this.place.set({
      left: Math.max(0, Math.min(middle - tooltip.offsetWidth / 2, room)),
      pointerLeft: middle - 0.5,
      pointerLength: column.querySelector<HTMLElement>('.bar')!.offsetTop + 8,
    });
  }
}
