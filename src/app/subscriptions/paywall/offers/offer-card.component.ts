/*
 * Supplies the parts from which the layouts build a plan's card: the card itself and the
 * checkmark, title, body and subtitle projected into it. The text parts only project their content
 * and set its style. The card does not know which plan is chosen; the layout decides that and
 * tells the checkmark, which the card finds through a content query.
 */
import { Component, contentChild, input, output } from '@angular/core';
import { AssistPaywallOffer } from '../../../core/skills/skills';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';

/**
 * The host keeps a fixed box of 24 by 24 pixels that may not shrink, so swapping the ring for the
 * checkmark moves nothing beside it.
 */
@Component({
  selector: 'app-assist-offer-card-checkmark',
  imports: [SvgSymbolDirective],
  template: `
    @if (isSelected()) {
      <svg appSvgSymbol="checkmark" appSvgSpriteFile="sorvoIcons"></svg>
    } @else {
      <span></span>
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 24px;
      height: 24px;
    }
    span {
      width: 18px;
      height: 18px;
      border: 1.75px solid var(--color-input-border);
      border-radius: 50%;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class OfferCardCheckmarkComponent {
  readonly isSelected = input.required<boolean>();
}

@Component({
  selector: 'app-assist-offer-card-title',
  template: '<ng-content />',
  styles: ':host { font: var(--kvd-text-micro); letter-spacing: 0.04em; text-transform: uppercase; }',
})
export class OfferCardTitleComponent {}

@Component({
  selector: 'app-assist-offer-card-body',
  template: '<ng-content />',
  styles: ':host { font: var(--kvd-text-headline); }',
})
export class OfferCardBodyComponent {}

@Component({
  selector: 'app-assist-offer-card-subtitle',
  template: '<ng-content />',
  styles: ':host { font: var(--kvd-text-caption); color: var(--color-text-secondary); }',
})
export class OfferCardSubtitleComponent {}

/** One plan. With a checkmark it is one of several to choose from; without one it is the only offer. */
@Component({
  selector: 'app-assist-offer-card',
  templateUrl: './offer-card.component.html',
  styleUrl: './offer-card.component.css',
  host: { '[class.velino]': 'type() === "velino"' },
})
export class OfferCardComponent {
  readonly offer = input.required<AssistPaywallOffer>();
  /**
   * A percentage. The list layouts pass it for the yearly plan and undefined for the monthly one.
   */
  readonly offerDiscount = input<number>();
  readonly disabled = input(false);
  /**
   * Only `velino` puts the class of that name on the host; other values leave it off.
   */
  readonly type = input('sorvo');
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the layouts listen for this name
  readonly onOfferSelected = output<AssistPaywallOffer>();

  /**
   * Undefined when the layout projects no checkmark, as with the single offer.
   */
  protected readonly checkmark = contentChild(OfferCardCheckmarkComponent);
}

/**
 * The layouts spread this list into their imports, so a new part of the card has to be added here.
 * `as const` keeps the exact classes in the type.
 */
export const OFFER_CARD = [
  OfferCardComponent,
  OfferCardCheckmarkComponent,
  OfferCardTitleComponent,
  OfferCardBodyComponent,
  OfferCardSubtitleComponent,
] as const;
