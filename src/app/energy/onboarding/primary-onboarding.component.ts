/*
 * Supplies the three steps and the analytics names of the series for a first visit. The base class
 * moves through the steps, takes the focus and reports the closing.
 */
import { Component, signal } from '@angular/core';
import { StepSeriesComponent } from '../../ui-kit/pages/step-series.component';
import { OnboardingSeriesDirective, withPictures } from './onboarding-series.directive';

/** Presents the details page. */
@Component({
  selector: 'app-primary-onboarding',
  imports: [StepSeriesComponent],
  templateUrl: './onboarding-series.html',
})
export class PrimaryOnboardingComponent extends OnboardingSeriesDirective {
  /**
   * A plain signal is enough here, since no input decides where the series begins.
   */
  protected readonly step = signal(0);
  /**
   * The closing of this series is tracked with the action "shown", where the complementary one
   * sends "clicked".
   */
  protected readonly events = {
    step: 'detailsOnboardingScreen',
    dismiss: 'dismissDetailsOnboarding',
    dismissAction: 'shown',
  };
  /**
   * The order fixes the pictures, from onboarding_0.svg for the first step to onboarding_2.svg for
   * the third.
   */
  protected readonly steps = withPictures('onboarding', [
    {
      heading: $localize`More details, deeper insights`,
      text: $localize`Discover a detailed breakdown of your costs or consumption. Tap the arrow to explore further.`,
    },
    {
      heading: $localize`Costs or consumption details?`,
      text: $localize`Toggle between costs and consumption to adjust the data shown on the details screen.`,
    },
    {
      heading: $localize`Enjoy even more data transparency!`,
      text: $localize`Access the room breakdown and additional heating insights in the Valtry details screen.`,
    },
  ]);
}
