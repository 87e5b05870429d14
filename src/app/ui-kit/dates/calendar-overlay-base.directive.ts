import { ConnectedPosition } from '@angular/cdk/overlay';
import { ComponentPortal } from '@angular/cdk/portal';
import {
  ComponentRef,
  Directive,
  OnDestroy,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { DateInput, DateTime, now } from '../../base/time/date-time';
import { formattedDate } from '../../base/time/format-date';
import { FloatingPane, OpenPane } from '../floating/floating-pane.service';
import { ValueControl } from '../select/value-control';
import { CalendarOverlayComponent, CalendarOverlayMode } from './calendar-overlay.component';

export const BELOW_MIDDLE: ConnectedPosition = {
  originX: 'center',
  originY: 'bottom',
  overlayX: 'center',
  overlayY: 'top',
};

/** Opens the calendar beside an element and takes over what the user selects in it. */
@Directive()
export abstract class CalendarOverlayBase extends ValueControl<DateInput> implements OnDestroy {
  readonly minDate = input<DateInput>();
  readonly maxDate = input<DateInput>();
  readonly calendarOverlayMode = input<CalendarOverlayMode>('daySelection');
  readonly calendarPosition = input<ConnectedPosition>();
  readonly compact = input(false);

  readonly dateString = computed(() => formattedDate(this.value(), 'DD. MMM YYYY'));

  private readonly floatingPane = inject(FloatingPane);
  private readonly pane = signal<OpenPane<ComponentRef<CalendarOverlayComponent>> | undefined>(undefined);
  /** The calendar opens in the mode in which the user left it. */
  private readonly mode = linkedSignal(() => this.calendarOverlayMode());

  constructor() {
    super();
    effect(() => {
      const pane = this.pane();
      if (pane) this.passInputs(pane.content);
    });
  }

  /** A wheel that still runs reports as it closes, and after this hook the outputs reach nobody. */
  ngOnDestroy(): void {
    this.pane()?.close();
  }

  protected abstract onSelected(date: DateTime): void;

  protected onClosed(): void {}

  protected openCalendar(element: HTMLElement): void {
    if (this.isDisabled()) return;
    const pane = this.floatingPane.openAnchored(new ComponentPortal(CalendarOverlayComponent), element, {
      position: this.calendarPosition(),
    });
    this.passInputs(pane.content);
    pane.content.instance.modeChanged.subscribe((mode) => this.mode.set(mode));
    pane.content.instance.dateSelected.subscribe((date) => {
      this.onSelected(date);
      if (this.mode() === 'daySelection') pane.close();
    });
    pane.closed.subscribe(() => {
      this.pane.update((open) => (open === pane ? undefined : open));
      this.onClosed();
    });
    this.pane.set(pane);
  }

  private passInputs(calendar: ComponentRef<CalendarOverlayComponent>): void {
    calendar.setInput('minDate', this.minDate());
    calendar.setInput('maxDate', this.maxDate());
    calendar.setInput('selectedDate', this.value() ?? now());
    calendar.setInput('mode', this.mode());
    calendar.setInput('compact', this.compact());
  }
}
