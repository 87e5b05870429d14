import { Component, ElementRef, Injector, afterNextRender, inject, input, output } from '@angular/core';
import { TAP_PX } from '../../ui-kit/behaviours/tap';

export enum EnergySliderToggleState {
  Off = 0,
  On = 1,
}

/** The pill with two positions, on above and off below. Without a position it takes no input. */
@Component({
  selector: 'app-energy-slider-toggle',
  templateUrl: './energy-slider-toggle.component.html',
  styleUrls: ['../room-control/slider/slider.css', './energy-slider-toggle.component.css'],
  host: {
    role: 'radiogroup',
    '[class.is-off]': 'currentState() === State.Off',
    '(pointerdown)': 'press($event)',
    '(pointermove)': 'pan($event)',
    '(pointerup)': 'end()',
    '(pointercancel)': 'end()',
  },
})
export class EnergySliderToggleComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  /** The pill shows this state alone, so it goes back at once when its owner refuses a change. */
  readonly currentState = input<EnergySliderToggleState>();
  readonly currentStateChange = output<EnergySliderToggleState>();
  protected readonly State = EnergySliderToggleState;

  private pressedAt?: number;
  private middle?: number;
  /** Where the drag has put the pill. The input tells that only after the next redraw. */
  private draggedTo?: EnergySliderToggleState;

  protected choose(state: EnergySliderToggleState): void {
    // The browser has moved the mark, which the bindings do not notice while their own values stay the same.
    afterNextRender(
      () => {
        const shown = this.host.querySelector<HTMLInputElement>(`#radio${this.currentState()}`);
        if (shown) shown.checked = true;
      },
      { injector: this.injector },
    );
    this.currentStateChange.emit(state);
  }

  protected press({ isPrimary, clientY }: PointerEvent): void {
    if (isPrimary && this.currentState() !== undefined) this.pressedAt = clientY;
  }

  protected pan({ isPrimary, clientY, pointerId }: PointerEvent): void {
    if (!isPrimary || this.pressedAt === undefined) return;
    if (this.middle === undefined) {
      if (Math.abs(clientY - this.pressedAt) < TAP_PX) return;
      const { bottom, height } = this.host.getBoundingClientRect();
      this.middle = bottom - height / 2;
      // From here on the release is no click on the half below it.
      this.host.setPointerCapture(pointerId);
    }
    const next = clientY < this.middle ? EnergySliderToggleState.On : EnergySliderToggleState.Off;
    if (next !== (this.draggedTo ?? this.currentState())) this.choose((this.draggedTo = next));
  }

  protected end(): void {
    this.pressedAt = undefined;
    this.middle = undefined;
    this.draggedTo = undefined;
  }
}
