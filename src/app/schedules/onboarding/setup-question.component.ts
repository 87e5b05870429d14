/*
 * Draws one question with a button for each choice and reports the tapped choice to its parent. It
 * neither stores the answer nor knows which step it serves, so one class can stand behind two
 * selectors. The optional text and day sketch of a choice appear only when it has them.
 */
import { Component, input, output } from '@angular/core';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ScheduleBlocksComponent } from '../widgets/schedule-blocks.component';
import { SetupChoice } from './onboarding-options';

/** The question about the week, or about the work days. */
@Component({
  selector: 'app-week-schedule, app-day-schedule',
  imports: [ScheduleBlocksComponent, SvgSymbolDirective],
  template: `
    <h2 tabindex="-1">{{ question() }}</h2>
    @for (choice of choices(); track choice.value) {
      <button type="button" class="option" (click)="choose.emit(choice.value)">
        <span>
          {{ choice.label }}
          @if (choice.text) {
            <small>{{ choice.text }}</small>
          }
        </span>
        <svg appSvgSymbol="arrow-right" appSvgSize="16px" aria-hidden="true"></svg>
        @if (choice.day; as day) {
          <app-schedule-blocks isHeatingType [uiScheduleBlocks]="day" />
        }
      </button>
    }
  `,
  styleUrl: './steps.css',
  styles: `
    .option {
      display: grid;
      grid-template-columns: 1fr auto;
      column-gap: 12px;
      align-items: center;
      text-align: start;
    }
    small {
      display: block;
      font: var(--kvd-text-caption);
    }
    small,
    svg {
      color: var(--color-text-secondary);
    }
    app-schedule-blocks {
      --schedule-bar-height: 24px;

      grid-column: 1 / -1;
    }
  `,
})
export class SetupQuestionComponent {
  readonly question = input.required<string>();
  /**
   * The list is tracked by value, so the values within one question must be unique.
   */
  readonly choices = input.required<readonly SetupChoice[]>();
  /**
   * Emits the value and not the label, which keeps the stored answer independent of the language.
   */
  readonly choose = output<string>();
}
