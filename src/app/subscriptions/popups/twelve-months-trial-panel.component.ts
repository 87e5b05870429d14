/*
 * Presents the free year and translates the common popup events into the calls its analytics use.
 * Both outputs of the frame end in promotionPopup, which dismisses zvOneYearFree on the first
 * answer, then returns home on close or opens the assist route on the button.
 */
import { Component, viewChild } from '@angular/core';
import { assistDisplayName } from '../../core/skills/home-skills';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { POPUP_PARTS, promotionPopup } from './promotion-popup';
import { ReverseTrialPanelComponent } from './reverse-trial-panel.component';

/** Offers the free year that comes with a starter kit from the web shop. */
@Component({
  selector: 'app-twelve-months-trial-panel',
  imports: [POPUP_PARTS],
  template: `
    <app-reverse-trial-panel
      i18n-panelTitle
      panelTitle="Enjoy FREE {{ assistName() }}"
      imgSrc="assets/images/zv-reverse-trial/zv-tiles-phone-person.svg"
      [imgAlt]="assistName()"
      (closeClicked)="popup.close()"
      (buttonClicked)="popup.act()"
    >
      <app-reverse-trial-content-header i18n>
        Activate 12 months of FREE {{ assistName() }} included in your kivo° starter kit.
      </app-reverse-trial-content-header>
      <app-reverse-trial-content-text i18n>
        Enjoy full home automation, more comfort and details about your energy consumption and the costs.
      </app-reverse-trial-content-text>
      <app-reverse-trial-content-button-text i18n>Activate now!</app-reverse-trial-content-button-text>
      <app-reverse-trial-content-additional-info i18n>
        Experience 12 months free and cancel anytime. Your subscription will continue seamlessly after the trial,
        ensuring uninterrupted access.
      </app-reverse-trial-content-additional-info>
    </app-reverse-trial-panel>
  `,
})
export class TwelveMonthsTrialPanelComponent {
  /**
   * Resolved once the view exists; promotionPopup receives the signal early but reads it on
   * leaving.
   */
  private readonly frame = viewChild.required(ReverseTrialPanelComponent);
  private readonly analytics = analyticsScope('twelveMonthsTrialPopup');
  protected readonly assistName = assistDisplayName();

  protected readonly popup = promotionPopup({
    notificationId: 'zvOneYearFree',
    frame: this.frame,
    leadsTo: 'assist',
    // Both answers are tracked as clicks: shown calls shown(), closed becomes clicked('close') and
    // clicked becomes clicked('activate'). Since promotionPopup tracks one answer at most, a close
    // after the button adds no second event.
    track: (event) =>
      event === 'shown' ? this.analytics.shown() : this.analytics.clicked(event === 'closed' ? 'close' : 'activate'),
  });
}
