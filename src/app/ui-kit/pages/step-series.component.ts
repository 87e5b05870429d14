import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  model,
  numberAttribute,
  output,
  viewChild,
} from '@angular/core';
import { ButtonComponent, ButtonLook } from '../buttons/button.component';
import { ThemedImageDirective } from '../media/themed-image.directive';
import { PanelBodyComponent } from '../panel/panel-body.component';
import { PanelFooterComponent } from '../panel/panel-footer.component';
import { PanelHeaderComponent } from '../panel/panel-header.component';
import { PanelComponent } from '../panel/panel.component';

export interface Step {
  /** The picture needs a twin for the dark theme. */
  image: string;
  imageAlt?: string;
  imageClass?: string;
  heading: string;
  text: string;
  /** In place of "Next", or of "Got it" on the last step. */
  button?: string;
}

/** An introduction in a few steps, each with picture, heading, text and one button. Its content lies behind them. */
@Component({
  selector: 'app-step-series',
  imports: [
    ButtonComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelFooterComponent,
    PanelHeaderComponent,
    ThemedImageDirective,
  ],
  templateUrl: './step-series.component.html',
  styleUrls: ['./centred-picture.css', './step-series.component.css'],
})
export class StepSeriesComponent {
  readonly titleText = input('');
  readonly steps = input.required<readonly Step[]>();
  /** The index of the step that shows. */
  readonly step = model(0);
  readonly level = input(1, { transform: numberAttribute });
  readonly buttonLook = input<ButtonLook>('primary');
  /** The close button was pressed. */
  readonly closed = output();
  /** The button of the last step was pressed. */
  readonly finished = output();

  private readonly injector = inject(Injector);
  private readonly body = viewChild.required('body', { read: ElementRef<HTMLElement> });
  private readonly button = viewChild.required('button', { read: ElementRef<HTMLElement> });
  private readonly isLast = computed(() => this.step() >= this.steps().length - 1);
  protected readonly current = computed(() => this.steps()[this.step()]);
  protected readonly buttonText = computed(
    () => this.current().button ?? (this.isLast() ? $localize`Got it` : $localize`Next`),
  );
  protected readonly progress = computed(
    () => $localize`Step ${this.step() + 1}:step: of ${this.steps().length}:steps:`,
  );

  protected next(pressedOn: number): void {
    // A second tap can reach a button before the page is drawn again.
    if (pressedOn !== this.step()) return;
    if (this.isLast()) return this.finished.emit();
    this.step.set(pressedOn + 1);
    this.body().nativeElement.scrollTop = 0;
    afterNextRender(() => this.button().nativeElement.focus(), { injector: this.injector });
  }
}
