/*
 * Fills the shared upsell card for different subscriptions. Each teaser supplies a logo, a heading
 * and a list of advantages, and answers the card's unlock output with a navigation. Two of them
 * share both the advantages and the function that opens the page, while the Equira teaser has its
 * own of each.
 */
import { Component, computed, inject } from '@angular/core';
import { PublicEquiraApi } from '../../../core/equira/public-equira-api.service';
import { assistDisplayName } from '../../../core/skills/home-skills';
import { PublicSorvoService } from '../../../core/skills/public-sorvo.service';
import { analyticsScope } from '../../../host/analytics/analytics-scope';
import { VelinoLogoComponent } from '../../../ui-kit/brand/velino-logo.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { UpsellCardComponent } from './upsell-card.component';

/**
 * The part between colons names the placeholder for translators and is not displayed: the text
 * starts with "Unlock Velino and gain". The colon at the end leads into the list of advantages.
 */
const unlockHeading = (name: string): string =>
  $localize`Unlock ${name}:subscription: and gain full transparency of your energy consumption and costs:`;

/**
 * One constant for both lists, so that the wording and its translation cannot drift apart.
 */
const COST_FORECAST = $localize`Cost forecast for the current month`;
const ASSIST_ADVANTAGES = [
  $localize`Estimated heating consumption`,
  $localize`Consumption compared to last year`,
  COST_FORECAST,
];

/** Closing the subscription's page leads back to the teaser. */
function injectOpenAssist(): () => void {
  // Both services are fetched here and not in the returned function, because inject() works while
  // a component is being constructed but no longer at the time of a click. Call this from a field
  // initializer or a constructor.
  const analytics = analyticsScope('valtry');
  const sorvo = inject(PublicSorvoService);
  return () => {
    analytics.clicked('teaserUnlockNow');
    void sorvo.gotoAssistRoute(false, false, true);
  };
}

@Component({
  selector: 'app-vly-upselling-card-teaser',
  imports: [SvgSymbolDirective, UpsellCardComponent],
  template: `
    <app-upsell-card [heading]="heading()" [advantages]="advantages" (unlock)="unlockSorvoFromTeaser()">
      <svg logo appSvgSymbol="zv-logo" appSvgSpriteFile="valtryIcons" appSvgSize="48px" aria-hidden="true"></svg>
    </app-upsell-card>
  `,
})
export class SorvoTeaserComponent {
  private readonly name = assistDisplayName();
  /**
   * Computed because the display name is a signal and can change after the teaser is drawn. The
   * fixed name stands in while it is null or undefined.
   */
  protected readonly heading = computed(() => unlockHeading(this.name() ?? 'Sorvo'));
  protected readonly advantages = ASSIST_ADVANTAGES;
  protected readonly unlockSorvoFromTeaser = injectOpenAssist();
}

@Component({
  selector: 'app-upselling-card-velino-teaser',
  imports: [UpsellCardComponent, VelinoLogoComponent],
  template: `
    <app-upsell-card buttonLook="primary-ai" [heading]="heading" [advantages]="advantages" (unlock)="openVelino()">
      <app-velino-logo logo size="40" />
    </app-upsell-card>
  `,
})
export class VelinoTeaserComponent {
  /**
   * A plain string, unlike the computed heading of the Sorvo teaser, so the template binds it
   * without calling it.
   */
  protected readonly heading = unlockHeading('Velino');
  protected readonly advantages = ASSIST_ADVANTAGES;
  protected readonly openVelino = injectOpenAssist();
}

@Component({
  selector: 'app-vly-upselling-card-equira-teaser',
  imports: [SvgSymbolDirective, UpsellCardComponent],
  template: `
    <app-upsell-card [heading]="heading" [advantages]="advantages" (unlock)="unlockEquiraFromTeaser()">
      <svg logo appSvgSymbol="equira-logo" appSvgSpriteFile="valtryIcons" appSvgSize="48px" aria-hidden="true"></svg>
    </app-upsell-card>
  `,
})
export class EquiraTeaserComponent {
  private readonly equira = inject(PublicEquiraApi);
  protected readonly heading = unlockHeading('Equira');
  protected readonly advantages = [
    $localize`Historical heating consumption and comparison`,
    COST_FORECAST,
    $localize`Consumption breakdown, e.g. by room or by type`,
  ];

  protected unlockEquiraFromTeaser(): void {
    // The argument tells the upselling screen where the visit came from.
    this.equira.navigateToUpsellingScreen('valtry-teaser');
  }
}
