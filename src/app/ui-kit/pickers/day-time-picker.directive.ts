import { ConnectedPosition } from '@angular/cdk/overlay';
import { ComponentPortal } from '@angular/cdk/portal';
import {
  ComponentRef,
  Directive,
  ElementRef,
  OnDestroy,
  booleanAttribute,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { FloatingPane, OpenPane } from '../floating/floating-pane.service';
import { DayTimePickerComponent } from './day-time-picker.component';

/** A click on the element opens a day-time picker that floats beside it. */
@Directive({ selector: '[appDayTimePicker]', host: { '(click)': 'open()', '[style.cursor]': '"pointer"' } })
export class DayTimePickerDirective implements OnDestroy {
  readonly time = input.required<string>();
  readonly stepSizeForMinutes = input(5);
  readonly minimumTimeInSeconds = input(0);
  readonly minutesInfiniteScroll = input(true, { transform: booleanAttribute });
  readonly timeChange = output<string>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly floatingPane = inject(FloatingPane);
  private readonly pane = signal<OpenPane<ComponentRef<DayTimePickerComponent>> | undefined>(undefined);

  constructor() {
    effect(() => {
      const pane = this.pane();
      if (pane) this.passInputs(pane.content);
    });
  }

  /** A wheel that still runs reports as it closes, and after this hook `timeChange` reaches nobody. */
  ngOnDestroy(): void {
    this.pane()?.close();
  }

  protected open(): void {
    if (this.disabled()) return;
    const pane = this.floatingPane.openAnchored(new ComponentPortal(DayTimePickerComponent), this.element, {
      position: this.overlayPosition(),
    });
    pane.content.setInput('asOverlay', true);
    this.passInputs(pane.content);
    pane.content.instance.value.subscribe((time) => time && this.timeChange.emit(time));
    pane.closed.subscribe(() => this.pane.update((open) => (open === pane ? undefined : open)));
    this.pane.set(pane);
  }

  private passInputs(picker: ComponentRef<DayTimePickerComponent>): void {
    picker.setInput('stepSizeForMinutes', this.stepSizeForMinutes());
    picker.setInput('minimumTimeInSeconds', this.minimumTimeInSeconds());
    picker.setInput('minutesInfiniteScroll', this.minutesInfiniteScroll());
    picker.setInput('value', this.time());
  }

  // Nothing binds what follows yet.

  readonly disabled = input(false, { transform: booleanAttribute });
  readonly overlayPosition = input<ConnectedPosition>();
}
