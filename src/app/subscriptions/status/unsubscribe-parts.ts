/*
 * Supplies the body and the footer of the unsubscribe panel. The body finds the brand and the
 * home's benefits by itself. The footer is told the brand's type and only reports the choice, so
 * navigation and the store remain the parent's business.
 */
import { Component, computed, input, output } from '@angular/core';
import { assistBrand } from '../../core/skills/assist-brand';
import { assistDisplayName } from '../../core/skills/home-skills';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { AssistMarkComponent } from '../branding/assist-mark.component';
import { BenefitListComponent } from '../upselling/benefit-list.component';
import { BENEFITS, homeBenefits } from '../upselling/benefit-texts';
import { AverageSavingsComponent } from './average-savings.component';

/**
 * The list receives areEnding, which puts a cross instead of a check mark before each benefit.
 */
@Component({
  selector: 'app-zv-unsubscribe-body',
  imports: [AssistMarkComponent, AverageSavingsComponent, BenefitListComponent],
  template: `
    <div class="lead">
      <app-assist-mark [type]="brand()?.type" />
      <div>
        <h2 i18n>You cancel in your phone’s store</h2>
        <p i18n>
          {{ brand()?.name }} stays active until the end of the current period. Your schedules and manual control go on
          working after that.
        </p>
      </div>
    </div>
    <section class="settings-section">
      <h2 class="settings-header" i18n>What ends with the subscription</h2>
      <app-benefit-list areEnding [texts]="benefits()" />
      <app-average-savings />
    </section>
  `,
  styleUrl: './status.css',
  host: { class: 'settings-stack' },
})
export class UnsubscribeBodyComponent {
  protected readonly brand = assistBrand();
  private readonly allBenefits = homeBenefits();
  /**
   * Leaves out the line about sharing, which names no function that the home would lose. The
   * comparison works in any language, because homeBenefits returns the very texts of BENEFITS. A
   * home with presence, costs and everybody gets two lines.
   */
  protected readonly benefits = computed(() => this.allBenefits().filter((text) => text !== BENEFITS.everybody));
}

/**
 * Each click is reported before the output is emitted, since the parent's handler may leave the
 * page. The host takes no box of its own, so the buttons join the layout of the element around
 * them.
 */
@Component({
  selector: 'app-assist-unsubscribe-footer',
  imports: [ButtonComponent],
  template: `
    <button
      type="button"
      i18n
      [kivoButton]="isSorvo() ? 'primary' : 'primary-ai'"
      (click)="analytics.clicked('keep'); triggerKeep.emit()"
    >
      Keep {{ assistName() }}
    </button>
    <button
      type="button"
      i18n
      [kivoButton]="isSorvo() ? 'tertiary' : 'tertiary-ai'"
      (click)="analytics.clicked('unsubscribe'); triggerUnsubscribe.emit()"
    >
      Unsubscribe
    </button>
  `,
  styles: ':host { display: contents; } @media (min-width: 750px) { button { min-width: 160px; } }',
})
export class UnsubscribeFooterComponent {
  /**
   * Any value other than 'sorvo' selects the AI look of the buttons and the Velino category.
   */
  readonly type = input('sorvo');
  readonly triggerKeep = output();
  readonly triggerUnsubscribe = output();

  protected readonly assistName = assistDisplayName();
  protected readonly isSorvo = computed(() => this.type() === 'sorvo');
  /**
   * Passed as a function because inputs are not yet set while fields are initialised. Reading the
   * type right here would give the default 'sorvo' for both brands.
   */
  protected readonly analytics = analyticsScope(() => (this.isSorvo() ? 'zvUnsubscribe' : 'velinoUnsubscribe'));
}
