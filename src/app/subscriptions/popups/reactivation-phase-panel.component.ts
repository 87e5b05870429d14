/*
 * Renders the popup for an ended trial and wires its two exits to the shared popup logic. The
 * frame emits closeClicked or buttonClicked, and the first answer dismisses the notification and
 * is tracked before the user leaves: closing collapses the frame to the home screen, the button
 * goes on to the assist route. The brand signal picks between the Velino and the general wording,
 * background and picture.
 */
import { Component, viewChild } from '@angular/core';
import { assistBrand } from '../../core/skills/assist-brand';
import { AiBackgroundComponent } from '../branding/ai-background.component';
import { POPUP_PARTS, reverseTrialPopup } from './promotion-popup';
import { ReverseTrialPanelComponent } from './reverse-trial-panel.component';

/** Tells that a reverse trial has ended. */
@Component({
  selector: 'app-reactivation-phase-panel',
  imports: [AiBackgroundComponent, POPUP_PARTS],
  template: `
    @let assistName = brand()?.name;
    @let isVelino = brand()?.ai;
    <app-reverse-trial-panel
      i18n-panelTitle
      panelTitle="Subscribe to {{ assistName }} now"
      [imgSrc]="
        isVelino
          ? 'assets/images/zv-reverse-trial/velino-reactivation.svg'
          : 'assets/images/zv-reverse-trial/zv-tile-calendar.svg'
      "
      (closeClicked)="popup.close()"
      (buttonClicked)="popup.act()"
    >
      @if (isVelino) {
        <app-ai-background panelBackground />
      }
      <app-reverse-trial-content-header>
        @if (isVelino) {
          <ng-container i18n>Your free Velino trial has ended.</ng-container>
        } @else {
          <ng-container i18n>Liked {{ assistName }}? Then get it now.</ng-container>
        }
      </app-reverse-trial-content-header>
      <app-reverse-trial-content-text>
        @if (isVelino) {
          <ng-container i18n>
            Resume up to 55% more energy savings and regain AI-powered automations and insights.
          </ng-container>
        } @else {
          <ng-container i18n>
            Your free {{ assistName }} trial is over. Continue to enjoy all the benefits of {{ assistName }}. Simply
            choose one of our subscriptions.
          </ng-container>
        }
      </app-reverse-trial-content-text>
      <app-reverse-trial-content-button-text i18n>Keep saving</app-reverse-trial-content-button-text>
    </app-reverse-trial-panel>
  `,
})
export class ReactivationPhasePanelComponent {
  /**
   * Must be declared before popup, whose initialiser hands this signal on.
   */
  private readonly frame = viewChild.required(ReverseTrialPanelComponent);
  /**
   * The id is the one PopupRedirectService looks for; a differing id would dismiss another
   * notification and leave this one pending.
   */
  protected readonly popup = reverseTrialPopup('zvTrialActivateZVPopup', this.frame, 'assist');
  /**
   * While it has no value, the template takes the branch without Velino.
   */
  protected readonly brand = assistBrand();
}
