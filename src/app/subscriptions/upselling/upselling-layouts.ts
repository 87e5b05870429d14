/*
 * Two blocks of upselling content, each a picture with headings and benefit lists below it. The
 * first has a fixed list on saving and a second list that follows a signal of ZvUpsellingService.
 * The other, for heat pumps, takes its whole list from homeBenefits.
 */
import { Component, computed, inject } from '@angular/core';
import { BenefitListComponent } from './benefit-list.component';
import { BENEFITS, homeBenefits } from './benefit-texts';
import { ZvUpsellingService } from './zv-upselling.service';

@Component({
  selector: 'app-layout-list-variant-g',
  imports: [BenefitListComponent],
  template: `
    <img src="assets/images/zv-retention/zv-convenience.svg" alt="" width="240" height="160" />
    <h2 i18n>Heat only when it is needed</h2>
    <app-benefit-list [texts]="saving" />
    <h2 i18n>Know how your heating is doing</h2>
    <app-benefit-list [texts]="insights()" />
  `,
  styleUrl: './upselling-layouts.css',
})
export class LayoutListVariantGComponent {
  /**
   * UpsellingPageComponent provides this service, so inside that page it is the same instance on
   * which the page calls init().
   */
  private readonly showEnergyInsights = inject(ZvUpsellingService).showEnergyInsights;
  protected readonly saving = [BENEFITS.presence, BENEFITS.openWindow, BENEFITS.everybody];
  /**
   * With showEnergyInsights true the list is costs, then care; with false it is care alone, so the
   * second heading never stands over an empty list.
   */
  protected readonly insights = computed(() => [...(this.showEnergyInsights() ? [BENEFITS.costs] : []), BENEFITS.care]);
}

@Component({
  selector: 'app-layout-list-hp-only',
  imports: [BenefitListComponent],
  template: `
    <img src="assets/images/zv-panel/flow-temperature-optimization.svg" alt="" width="176" height="176" />
    <h2 i18n>Get more from your heat pump</h2>
    <app-benefit-list [texts]="benefits()" />
  `,
  styleUrl: './upselling-layouts.css',
})
export class LayoutListHpOnlyComponent {
  protected readonly benefits = homeBenefits();
}
