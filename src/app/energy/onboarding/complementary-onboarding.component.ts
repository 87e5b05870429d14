/*
 * Supplies the steps, the starting step and the analytics names of the series for older homes.
 * Focus, counting and closing come from the base class, and the template is the one the primary
 * series uses too.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { StepSeriesComponent } from '../../ui-kit/pages/step-series.component';
import { OnboardingSeriesDirective, withPictures } from './onboarding-series.directive';

/** Tells older homes what has been added since. A home without hot water skips the first step. */
@Component({
  selector: 'app-complementary-onboarding',
  imports: [StepSeriesComponent],
  templateUrl: './onboarding-series.html',
})
export class ComplementaryOnboardingComponent extends OnboardingSeriesDirective {
  readonly hasDomesticHotWater = input.required<boolean | undefined>();

  /**
   * Starts at 0 with hot water and at 1 for false or undefined. next() can raise it, but a change
   * of the input sets it back to the start.
   */
  protected readonly step = linkedSignal<number>(() => (this.hasDomesticHotWater() ? 0 : 1));
  protected readonly events = {
    step: 'complementaryOnboardingScreen',
    dismiss: 'dismissComplementaryOnboarding',
    dismissAction: 'clicked',
  };
  /**
   * The index names the picture, so the first step gets onboarding_complementary_0.svg. Reordering
   * the steps also changes which picture each one shows.
   */
  protected readonly steps = withPictures('onboarding_complementary', [
    {
      heading: $localize`Heating and hot water insights are here!`,
      text: $localize`Check out our Heating Insights details for a comparison.`,
    },
    {
      heading: $localize`Valtry just got smarter!`,
      text: $localize`We have refined our consumption and cost estimation algorithms based on the kivo\u2060° community's data.`,
    },
  ]);
}
