import {
  Component,
  ElementRef,
  OnInit,
  afterNextRender,
  computed,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IS_WEBVIEW } from '../../../base/is-webview';
import { SwipeDirective } from '../../../ui-kit/behaviours/swipe.directive';
import { InstructionFlowStep, UserInput } from '../data/instruction-flow-step';
import { InstructionSubStepComponent } from './instruction-sub-step.component';
import { PaginatorComponent } from './paginator.component';

let lastId = 0;

/** A step, with its sub-steps side by side. Content stands below them. */
@Component({
  selector: 'app-instruction-step',
  imports: [InstructionSubStepComponent, PaginatorComponent, SwipeDirective],
  template: `
    <h2 #heading tabindex="-1" [id]="headingId">{{ instructionFlowStep().description }}</h2>
    <div
      class="window"
      style="touch-action: pan-y pinch-zoom"
      [appSwipe]="count() > 1"
      [swipeDistance]="48"
      (swipedLeft)="changeStep(index() + 1)"
      (swipedRight)="changeStep(index() - 1)"
    >
      <div class="strip" [style.--count]="count()" [style.--index]="index()">
        @for (subStep of instructionFlowStep().subSteps; track subStep) {
          <app-instruction-sub-step
            [instructionFlowStep]="subStep"
            [inert]="$index !== index()"
            [attr.aria-hidden]="$index !== index() || null"
            [(userInput)]="userInput"
          />
        }
      </div>
    </div>
    <ng-content />
    @if (count() > 1) {
      <app-paginator
        [pageCount]="count()"
        [currentPage]="index()"
        [showArrows]="!isWebView"
        (pageChanged)="changeStep($event)"
      />
    }
  `,
  styleUrl: './instruction-step.component.css',
})
export class InstructionStepComponent implements OnInit {
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');

  readonly instructionFlowStep = input.required<InstructionFlowStep>();
  readonly userInput = model.required<UserInput>();
  /** Whether the sub-step shown is the last one. */
  readonly stepCompleted = output<boolean>();

  protected readonly isWebView = inject(IS_WEBVIEW);
  protected readonly headingId = `step-heading-${++lastId}`;
  private readonly shownPage = signal(0);
  readonly index = this.shownPage.asReadonly();
  protected readonly count = computed(() => this.instructionFlowStep().subSteps.length);

  constructor() {
    afterNextRender(() => {
      const heading = this.heading().nativeElement;
      // The player's header has no title that could name its panel.
      heading.closest('[role="dialog"]')?.setAttribute('aria-labelledby', this.headingId);
      // A screen reader then reads the new step from its start, and a second Enter does not skip it.
      heading.focus();
    });
  }

  ngOnInit(): void {
    this.stepCompleted.emit(this.count() <= 1);
  }

  protected changeStep(index: number): void {
    if (index < 0 || index >= this.count()) return;
    this.shownPage.set(index);
    this.heading().nativeElement.scrollIntoView({ block: 'nearest' });
    this.stepCompleted.emit(index === this.count() - 1);
  }

  /**
   * For a button outside the step. It may vanish with the page, so the focus moves to the heading. The second half of a
   * double click would skip the page that the first has opened.
   */
  turnTo(index: number, { detail }: MouseEvent): void {
    if (detail > 1) return;
    this.changeStep(index);
    this.heading().nativeElement.focus();
  }
}
