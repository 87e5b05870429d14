/*
 * Shows a possible saving as a card that opens the simulator when clicked. The parent passes a
 * change of cost in cents, which becomes a positive amount in whole currency units for the
 * template. Without a saving, a general invitation takes the place of the figure. As a teaser the
 * card carries a lock and can't be opened.
 */
import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { CardBodyComponent } from '../../ui-kit/lists/card-body.component';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { CurrencyPipe } from '../data/figures.pipes';

/** What one degree less would save, and the way to the cost simulator. */
@Component({
  selector: 'app-cost-simulator-card',
  imports: [CardBodyComponent, CardComponent, CardTitleComponent, CurrencyPipe, SvgSymbolDirective],
  template: `
    <app-card [isClickable]="!isTeaser()" [showShadow]="false" (clicked)="openSimulator()">
      <app-card-title i18n>Cost Simulator</app-card-title>
      @if (isTeaser()) {
        <svg class="lock" appSvgSymbol="lock-closed" appSvgSize="16px" i18n-aria-label aria-label="Locked"></svg>
      }
      <app-card-body>
        @if (saving(); as saving) {
          <p class="saving">{{ saving | currency }}</p>
          <p i18n>Possible saving in the next 30 days, with one degree less in every room</p>
        } @else {
          <p i18n>See how a warmer or cooler room would change your heating costs.</p>
        }
      </app-card-body>
    </app-card>
  `,
  styles: `
    :host {
      display: block;
    }
    .saving {
      font: var(--kvd-text-value);
      color: var(--color-success);
    }
    .lock {
      position: absolute;
      top: 2px;
      right: 0;
      color: var(--color-text-secondary);
    }
  `,
})
export class CostSimulatorCardComponent {
  /** The change of cost in cents that one degree less brings: below zero for a saving. */
  readonly estimatedSavingsPotential = input<number>();
  /** For homes without Valtry: the card has no figure and leads nowhere. */
  readonly isTeaser = input(false, { transform: booleanAttribute });

  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);

  /**
   * Turns the sign and never falls below zero: -1234.4 cents become 12.34, while 300 cents of
   * extra cost, or no input at all, become 0. The template treats 0 as no saving, so a zero amount
   * is never printed.
   */
  protected readonly saving = computed(() => Math.max(0, -Math.round(this.estimatedSavingsPotential() ?? 0)) / 100);

  protected openSimulator(): void {
    // The click output is bound for a teaser too, so the state is checked again here besides
    // isClickable.
    if (!this.isTeaser()) void this.stackRouter.pushRouteIfActive([this.paths.valtryCostSimulatorPath()]);
  }
}
