/*
 * Shows one question about the heating system as a card and passes the answer on. The question
 * comes in as an input. Yes and No go to the facade, while the question about the model opens the
 * boiler flow instead. An effect reports each question as it appears and locks the buttons while a
 * new card settles. The handlers check that lock themselves, because `aria-disabled` only
 * announces a button as disabled and does not stop its clicks.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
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

/**
 * The record type demands an entry for each question, so a new one does not compile without its
 * texts. The title is shown, and the label goes to the analytics.
 */
const QUESTIONS: Record<HeatingSystemQuestion, { title: string; label: string }> = {
  HAS_BOILER: { title: $localize`Does your home have its own boiler?`, label: 'question:doYouHaveBoiler' },
  HAS_UNDERFLOOR_HEATING: {
    title: $localize`Does kivo⁠° control any underfloor heating in your home?`,
    label: 'question:doYouHaveUnderfloor',
  },
  WHICH_BOILER: { title: $localize`Which boiler do you have?`, label: 'question:boilerType' },
};

/** A question slides in for 800 ms, and then has to be seen. */
const SETTLING_MS = 1500;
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
            @let isDisabled = isBusy() || null;
            @if (question === 'WHICH_BOILER') {
              <button type="button" kivoButton [attr.aria-disabled]="isDisabled" (click)="addBoiler()">
                <ng-container i18n>Add boiler details</ng-container>
              </button>
            } @else {
              <button
                type="button"
                kivoButton="secondary"
                [attr.aria-disabled]="isDisabled"
                (click)="answer(question, false, $event)"
              >
                <ng-container i18n>No</ng-container>
              </button>
              <button
                type="button"
                kivoButton
                [attr.aria-disabled]="isDisabled"
                (click)="answer(question, true, $event)"
              >
                <ng-container i18n>Yes</ng-container>
              </button>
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

  /**
   * While it is undefined there is nothing to ask, and no card is shown.
   */
  readonly theQuestion = input<HeatingSystemQuestion>();

  protected readonly questions = QUESTIONS;
  protected readonly isFirst = disableInitialAnimation();
  private readonly openFlow = injectOpenBoilerFlow('repairServices');

  /**
   * Covers the time after the facade has taken the answer, when the next card is already moving
   * into place.
   */
  private readonly isNew = signal(false);
  /** Whoever taps again means the last question, and must not answer the next one, which takes its place. */
  protected readonly isBusy = computed(() => this.tendraFacade.isTakingAnswer() || this.isNew());

  constructor() {
    // Only the question is tracked. The other reads are wrapped in `untracked`, since a change in
    // them would run the effect again and report the same question twice.
    effect((onCleanup) => {
      const question = this.theQuestion();
      if (!question) return;
      const parameters = { event_label: QUESTIONS[question].label };
      untracked(() => this.analytics.trackEvent('questionAppeared', 'heatingSystem', parameters));
      // A card that appears without the animation can be answered at once, so only later ones are
      // locked.
      this.isNew.set(!untracked(this.isFirst));
      // A question that appears at 0 ms has slid in by 800 ms and can be answered from 1500 ms on,
      // which leaves 700 ms to see it.
      const timeout = setTimeout(() => this.isNew.set(false), SETTLING_MS);
      // Should the question change after 1000 ms, the old timer would unlock the new card 500 ms
      // later, far too early. The cleanup also runs when the widget is destroyed.
      onCleanup(() => clearTimeout(timeout));
    });
  }

  protected addBoiler(): void {
    if (!this.isBusy()) this.openFlow('addBoiler');
  }

  protected answer(question: HeatingSystemQuestion, present: boolean, click: MouseEvent): void {
    // `detail` counts clicks in quick succession, so the second half of a double click has 2 and
    // is dropped. A click made with the keyboard has 0 and passes.
    if (click.detail > 1 || this.isBusy()) return;
    // The template gives WHICH_BOILER a button of its own, so what remains here is the question
    // about underfloor heating.
    if (question === 'HAS_BOILER') this.hasBoilerAnswer(present);
    else this.hasUnderfloorHeating(present);
  }

  private hasBoilerAnswer(present: boolean): void {
    // Sends only whether there is a boiler, as its model is a question of its own. The call is not
    // awaited, so the event below is tracked whether or not the change succeeds.
    void this.tendraFacade.updateBoilerInfo({ present });
    this.analytics.trackEvent(present ? 'someBoiler' : 'noBoiler', 'boilerSelection', SCREEN);
  }

  private hasUnderfloorHeating(present: boolean): void {
    void this.tendraFacade.updateUnderfloorHeatingInfo(present);
    this.analytics.trackEvent(present ? 'yes' : 'no', 'underfloorHeatingSelection', SCREEN);
  }
}
