/*
 * Walks the user through four steps that introduce Velino, in a panel that collapses on close or
 * finish. Once the view is initialised it writes the stored mark that
 * shouldVelinoOnboardingBeShownFn reads, so the next check finds the onboarding seen. The step
 * signal is bound both ways to the step series and also selects the background.
 */
import { Component, signal } from '@angular/core';
import { Step, StepSeriesComponent } from '../../ui-kit/pages/step-series.component';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { AiBackgroundRoundComponent } from '../branding/ai-background-round.component';
import { AiBackgroundComponent } from '../branding/ai-background.component';
import { velinoOnboardingSeen } from './velino-onboarding';

@Component({
  selector: 'app-velino-onboarding',
  imports: [AiBackgroundComponent, AiBackgroundRoundComponent, StepSeriesComponent],
  template: `
    <ng-template>
      <app-step-series
        i18n-titleText
        titleText="New in your home"
        level="0"
        buttonLook="primary-ai"
        [steps]="steps"
        [(step)]="step"
        (closed)="close()"
        (finished)="close()"
      >
        @if (step() === 0) {
          <app-ai-background-round />
        } @else {
          <app-ai-background />
        }
      </app-step-series>
    </ng-template>
  `,
})
export class VelinoOnboardingComponent extends PanelLifecycleBase {
  private readonly seen = velinoOnboardingSeen();

  /**
   * Index into steps, from 0 to 3; 0 shows the round background and the others the plain one.
   */
  protected readonly step = signal(0);
  /**
   * The introduction has to stay first, because the template ties its background to index 0.
   */
  protected readonly steps: Step[] = [
    {
      image: 'assets/images/velino/ai-horoscope.svg',
      heading: $localize`Meet Velino`,
      text: $localize`Velino looks after your heating in the background, so you stay warm with less energy.`,
      button: $localize`See what it does`,
    },
    {
      image: 'assets/images/velino/onboarding-heating.svg',
      heading: $localize`Heating that learns`,
      text: $localize`Velino learns how each room warms up, and heats just enough to be on time.`,
    },
    {
      image: 'assets/images/velino/onboarding-presence.svg',
      heading: $localize`Warm when you are there`,
      text: $localize`The heating turns down when you leave or open a window, and starts again before you are back.`,
    },
    {
      image: 'assets/images/velino/onboarding-overview.svg',
      heading: $localize`All skills in one place`,
      text: $localize`Tap the ring beside the name of your home to see what is active and what you can turn on.`,
    },
  ];

  override ngAfterViewInit(): void {
    // The override replaces the hook of the base class, so the base has to be called for its own
    // work to happen.
    super.ngAfterViewInit();
    // The mark is set at once: an onboarding left by the back button would else keep every other popup waiting.
    this.seen.write(true);
  }

  protected close(): void {
    // Goes through the override below, so leaving by the step series and a collapse request to the
    // panel both ask for the address to be replaced.
    this.onPanelCollapseRequest();
  }

  override onPanelCollapseRequest(): void {
    super.onPanelCollapseRequest({ replaceUrl: true });
  }
}
