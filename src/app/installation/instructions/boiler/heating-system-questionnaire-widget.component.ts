import { Component, effect, inject, input, untracked } from '@angular/core';
import { HeatingSystemQuestion } from '../../../core/care/heating-system-facts';
import { TendraFacade } from '../../../core/care/tendra.facade';
import { AnalyticsService } from '../../../host/analytics/analytics.service';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { AnimateDirective } from '../../../ui-kit/floating/animate.directive';
import { disableInitialAnimation } from '../../../ui-kit/floating/disable-initial-animation';
import { CardBodyComponent } from '../../../ui-kit/lists/card-body.component';
import { CardTitleComponent } from '../../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { injectOpenBoilerFlow } from './open-boiler-flow';

const QUESTIONS: Record<HeatingSystemQuestion, { title: string; label: string }> = {
  HAS_BOILER: { title: $localize`Does your home have its own boiler?`, label: 'question:doYouHaveBoiler' },
  HAS_UNDERFLOOR_HEATING: {
    title: $localize`Does kivo⁠° control any underfloor heating in your home?`,
    label: 'question:doYouHaveUnderfloor',
  },
  WHICH_BOILER: { title: $localize`Which boiler do you have?`, label: 'question:boilerType' },
};

const SCREEN = { event_label: 'screen:repairServices' };

/** Asks for what is not known about the heating system, one question at a time. */
@Component({
  selector: 'app-heating-system-questionnaire-widget',
  imports: [AnimateDirective, ButtonComponent, CardBodyComponent, CardComponent, CardTitleComponent],
  template: `
    <!-- The list of one gives each question a card of its own, which slides in and out. -->
    @for (question of [theQuestion()]; track question + '') {
      @if (question) {
        <app-card appAnimate="smoothVerticalEnterAndLeave" [appAnimateDisabled]="isFirst()" [showShadow]="false">
          <app-card-title>{{ questions[question].title }}</app-card-title>
          <app-card-body i18n>This helps us to provide more personalised advice.</app-card-body>
          <div class="buttons">
            @if (question === 'WHICH_BOILER') {
              <button type="button" kivoButton i18n (click)="openFlow('addBoiler')">Add boiler details</button>
            } @else {
              <button type="button" kivoButton="secondary" i18n (click)="answer(question, false, $event)">No</button>
              <button type="button" kivoButton i18n (click)="answer(question, true, $event)">Yes</button>
            }
          </div>
        </app-card>
      }
    }
  `,
  styles: `
    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      margin-top: 16px;
    }
    button {
      flex: 1 1 5em;
    }
  `,
  host: { 'aria-live': 'polite' },
})
export class HeatingSystemQuestionnaireWidgetComponent {
  private readonly tendraFacade = inject(TendraFacade);
  private readonly analytics = inject(AnalyticsService);

  readonly theQuestion = input<HeatingSystemQuestion>();

  protected readonly questions = QUESTIONS;
  protected readonly isFirst = disableInitialAnimation();
  protected readonly openFlow = injectOpenBoilerFlow('repairServices');

  constructor() {
    effect(() => {
      const question = this.theQuestion();
      if (!question) return;
      const parameters = { event_label: QUESTIONS[question].label };
      untracked(() => this.analytics.trackEvent('questionAppeared', 'heatingSystem', parameters));
    });
  }

  protected answer(question: HeatingSystemQuestion, present: boolean, click: MouseEvent): void {
    if (click.detail > 1) return;
    if (question === 'HAS_BOILER') this.hasBoilerAnswer(present);
    else this.hasUnderfloorHeating(present);
  }

  private hasBoilerAnswer(present: boolean): void {
    void this.tendraFacade.updateBoilerInfo({ present });
    this.analytics.trackEvent(present ? 'someBoiler' : 'noBoiler', 'boilerSelection', SCREEN);
  }

  private hasUnderfloorHeating(present: boolean): void {
    void this.tendraFacade.updateUnderfloorHeatingInfo(present);
    this.analytics.trackEvent(present ? 'yes' : 'no', 'underfloorHeatingSelection', SCREEN);
  }
}
