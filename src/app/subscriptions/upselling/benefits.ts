import { Component } from '@angular/core';
import { assistBrand } from '../../core/skills/assist-brand';
import { AssistMarkComponent } from '../branding/assist-mark.component';
import { BenefitListComponent } from './benefit-list.component';
import { homeBenefits } from './benefit-texts';

/** Why to subscribe, above the plans of the paywall. */
@Component({
  selector: 'app-zv-upselling',
  imports: [AssistMarkComponent, BenefitListComponent],
  template: `
    <app-assist-mark [type]="brand()?.type" />
    <h2 i18n>Heat only when it is needed</h2>
    <app-benefit-list [texts]="benefits()" />
  `,
  styleUrl: './benefits.css',
})
export class ZvUpsellingComponent {
  protected readonly brand = assistBrand();
  protected readonly benefits = homeBenefits();
}

/** Why to subscribe, for a home with a heat pump and no rooms. */
@Component({
  selector: 'app-zv-upselling-hp-only',
  imports: [AssistMarkComponent, BenefitListComponent],
  template: `
    <app-assist-mark [type]="brand()?.type" />
    <h2 i18n>Get more from your heat pump</h2>
    <app-benefit-list [texts]="benefits()" />
  `,
  styleUrl: './benefits.css',
})
export class ZvUpsellingHpOnlyComponent extends ZvUpsellingComponent {}
