/*
 * Reminds the user of a trial that is about to end, with the days left if they are known. On
 * creation it sets up the popup logic and asks for the skills to be loaded. The frame's outputs go
 * to close and act, and the first answer dismisses the notification; the texts, the picture and
 * the countdown follow the brand and daysLeft signals.
 */
import { Component, inject, viewChild } from '@angular/core';
import { quietly } from '../../base/quietly';
import { assistBrand } from '../../core/skills/assist-brand';
import { SkillsFacade } from '../../core/skills/skills.facade';
import { AiBackgroundComponent } from '../branding/ai-background.component';
import { FreeAccessCountdownComponent } from '../free-access-countdown.component';
import { freeAccessDaysLeft } from '../promotions';
import { POPUP_PARTS, reverseTrialPopup } from './promotion-popup';
import { ReverseTrialPanelComponent } from './reverse-trial-panel.component';

/** Tells that a reverse trial is running out. */
@Component({
  selector: 'app-reminder-phase-panel',
  imports: [AiBackgroundComponent, FreeAccessCountdownComponent, POPUP_PARTS],
  template: `
    @let assistName = brand()?.name;
    @let isVelino = brand()?.ai;
    @let days = daysLeft();
    <app-reverse-trial-panel
      i18n-panelTitle
      panelTitle="Keep {{ assistName }}"
      [imgSrc]="
        isVelino
          ? 'assets/images/last-resort-trial/ai-expiry.svg'
          : 'assets/images/zv-reverse-trial/zv-tile-calendar.svg'
      "
      (closeClicked)="popup.close()"
      (buttonClicked)="popup.act()"
    >
      @if (isVelino) {
        <app-ai-background panelBackground />
      }
      <app-reverse-trial-content-header i18n>Your free trial ends soon</app-reverse-trial-content-header>
      <app-reverse-trial-content-text i18n>
        Choose a subscription to keep the automations and insights of {{ assistName }}.
      </app-reverse-trial-content-text>
      @if (days !== undefined) {
        <app-reverse-trial-content-countdown [daysLeft]="days" />
      }
      <app-reverse-trial-content-button-text i18n>Keep saving</app-reverse-trial-content-button-text>
      <app-reverse-trial-content-additional-info i18n>
        The {{ assistName }} free trial will expire automatically. You won't be charged unless you choose to subscribe.
      </app-reverse-trial-content-additional-info>
    </app-reverse-trial-panel>
  `,
})
export class ReminderPhasePanelComponent {
  private readonly frame = viewChild.required(ReverseTrialPanelComponent);
  /**
   * Called as a field initialiser because reverseTrialPopup injects services; frame has to be set
   * by then.
   */
  protected readonly popup = reverseTrialPopup('zvTrialKeepZVPopup', this.frame, 'assist');
  protected readonly brand = assistBrand();
  /**
   * The template compares with undefined, so a count of 0 still shows the countdown and just an
   * unknown count hides it.
   */
  protected readonly daysLeft = freeAccessDaysLeft();

  constructor() {
    // inject needs the constructor's injection context, so this callback has to run before the
    // constructor returns.
    quietly(() => inject(SkillsFacade).load());
  }
}
