/*
 * Announces the start of a reverse trial in a popup whose wording and pictures depend on the
 * brand. For a brand with the ai flag it shows its own image, background and text; the other text
 * comes with a link to a help article. The shared frame reports clicks on its close and main
 * buttons, which go to the popup object. Title and headline both name the length of the trial when
 * it is known, and do without it otherwise.
 */
import { Component, computed, viewChild } from '@angular/core';
import { assistBrand } from '../../core/skills/assist-brand';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { AiBackgroundRoundComponent } from '../branding/ai-background-round.component';
import { reverseTrialDays } from '../promotions';
import { POPUP_PARTS, reverseTrialPopup } from './promotion-popup';
import { ReverseTrialPanelComponent } from './reverse-trial-panel.component';

/** Tells that a reverse trial has begun. */
@Component({
  selector: 'app-activation-phase-panel',
  imports: [AiBackgroundRoundComponent, ExternalLinkDirective, POPUP_PARTS],
  template: `
    @let assistName = brand()?.name;
    @let isVelino = brand()?.ai;
    <app-reverse-trial-panel
      [panelTitle]="title()"
      [imgSrc]="
        isVelino ? 'assets/images/velino/ai-horoscope.svg' : 'assets/images/zv-reverse-trial/zv-tiles-phone-person.svg'
      "
      (closeClicked)="popup.close()"
      (buttonClicked)="popup.act()"
    >
      @if (isVelino) {
        <app-ai-background-round panelBackground />
      }
      <app-reverse-trial-content-header>
        @if (days(); as days) {
          <ng-container i18n>
            We’ve got a treat for you - enjoy {days, plural, =1 {1 day} other {{{ days }} days}} of {{ assistName }} for
            FREE
          </ng-container>
        } @else {
          <ng-container i18n>We’ve got a treat for you - enjoy {{ assistName }} for FREE</ng-container>
        }
      </app-reverse-trial-content-header>
      <app-reverse-trial-content-text>
        @if (isVelino) {
          <ng-container i18n>
            Save up to 55% more energy, unlock AI-powered automations, discover intelligent insights, and much more.
          </ng-container>
        } @else {
          <ng-container i18n>
            Experience fully automated Geofencing and Open-Window-Detection, win valuable insights into your energy
            consumption with Valtry and peace of mind with Tendra.
          </ng-container>
          <!-- eslint-disable-next-line @angular-eslint/template/click-events-have-key-events, @angular-eslint/template/interactive-supports-focus -- appExternalLink gives it its address -->
          <a appExternalLink helpCenterArticle="whatIsSorvo" i18n (click)="trackLearnMore()">Learn more</a>
        }
      </app-reverse-trial-content-text>
      <app-reverse-trial-content-button-text i18n>Great!</app-reverse-trial-content-button-text>
      <app-reverse-trial-content-additional-info i18n>
        The {{ assistName }} free trial will expire automatically. You won't be charged unless you choose to subscribe.
      </app-reverse-trial-content-additional-info>
    </app-reverse-trial-panel>
  `,
})
export class ActivationPhasePanelComponent {
  /**
   * A required view child throws when read before the view exists. It is therefore handed on as a
   * signal, unread, in the next field.
   */
  private readonly frame = viewChild.required(ReverseTrialPanelComponent);
  /**
   * Uses frame, so it has to be declared after it.
   */
  protected readonly popup = reverseTrialPopup('zvTrialIntroPopup', this.frame, 'home');
  protected readonly brand = assistBrand();
  protected readonly days = reverseTrialDays();

  /**
   * Recomputed when the brand or the number of days changes. With 1 the title ends in "for 1
   * day!", with 14 in "for 14 days!".
   */
  protected readonly title = computed(() => {
    const [assistName, days] = [this.brand()?.name, this.days()];
    if (!days) return $localize`Enjoy FREE ${assistName}:assistName:`;
    // Singular and plural are separate messages, because $localize has no plural forms of its own
    // as the template's i18n blocks do. The names between colons label the placeholders for
    // translators.
    return days === 1
      ? $localize`Enjoy FREE ${assistName}:assistName: for 1 day!`
      : $localize`Enjoy FREE ${assistName}:assistName: for ${days}:days: days!`;
  });

  /**
   * Adds tracking to the click and leaves the opening of the article to appExternalLink. The event
   * carries the same popup name that reverseTrialPopup was given.
   */
  protected trackLearnMore(): void {
    this.popup.analytics.track('learnMore', 'zvTrialIntroPopup');
  }
}
