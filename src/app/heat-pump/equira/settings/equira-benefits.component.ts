/*
 * Lists what Equira does and, where `offers` is set, adds a button that leads to the offer. The
 * bare attribute is enough to set it, as booleanAttribute reads an empty text as true; without the
 * attribute there is no button.
 */
import { Component, booleanAttribute, inject, input } from '@angular/core';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { phoneAppOnly } from '../../../ui-kit/dialog/phone-app-only';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';

/**
 * From 750px on the button stands at the start with its own width. align-self needs a flex or grid
 * parent, and no display is set here, so this depends on the host's settings-stack class.
 */
@Component({
  selector: 'app-equira-benefits',
  imports: [ButtonComponent, ListComponent, ListItemComponent, SvgSymbolDirective],
  template: `
    <section class="settings-section">
      <h2 class="settings-header" i18n>What Equira does</h2>
      <app-list>
        <app-list-item [role]="null">
          <svg icon appSvgSymbol="electricity-tariff" aria-hidden="true"></svg>
          <span primary-text i18n>Heats when electricity is cheap</span>
        </app-list-item>
        <app-list-item [role]="null">
          <svg icon appSvgSymbol="weather-adaptation" aria-hidden="true"></svg>
          <span primary-text i18n>Uses mild hours and your own solar power</span>
        </app-list-item>
        <app-list-item [role]="null">
          <svg icon appSvgSymbol="climate-report-button-flat" aria-hidden="true"></svg>
          <span primary-text i18n>Shows what heat costs, hour by hour</span>
        </app-list-item>
      </app-list>
    </section>
    @if (offers()) {
      <button kivoButton type="button" i18n (click)="openUpselling()">Get Equira</button>
    }
  `,
  styles: '@media (min-width: 750px) { button { align-self: flex-start; min-width: 160px; } }',
  host: { class: 'settings-stack' },
})
export class EquiraBenefitsComponent {
  /** The home has no Equira, and gets the way to it. Only the phone app sells it. */
  readonly offers = input(false, { transform: booleanAttribute });

  /**
   * Injected as a field because inject throws outside an injection context, such as in a click
   * handler.
   */
  private readonly goTo = inject(GoToNavigator);
  /**
   * The navigation is handed over as a callback, so phoneAppOnly decides whether it runs.
   */
  protected readonly openUpselling = phoneAppOnly(() => this.goTo.equiraHpSettings(false));
}
