import { Component, ElementRef, afterRenderEffect, effect, inject, input, numberAttribute } from '@angular/core';
import { MayRefuseToBeLeft } from '../../host/navigation/can-deactivate.guard';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelFooterComponent } from '../../ui-kit/panel/panel-footer.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { WEEK_PATTERNS, WORK_DAYS } from './onboarding-options';
import { RoomTypeComponent } from './room-type.component';
import { SetupQuestionComponent } from './setup-question.component';
import { SmartScheduleOnboardingService } from './smart-schedule-onboarding.service';
import { TemperatureComponent } from './temperature.component';

/** Three questions from which the backend makes the first schedule of a room. */
@Component({
  selector: 'app-smart-schedule-onboarding',
  imports: [
    ButtonComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelFooterComponent,
    PanelHeaderComponent,
    RoomTypeComponent,
    SetupQuestionComponent,
    TemperatureComponent,
  ],
  providers: [SmartScheduleOnboardingService],
  templateUrl: './smart-schedule-onboarding.component.html',
  host: { style: 'display: block; height: 100%' },
})
export class SmartScheduleOnboardingComponent implements MayRefuseToBeLeft {
  /** From the address. */
  readonly zoneId = input.required({ transform: numberAttribute });

  protected readonly onboarding = inject(SmartScheduleOnboardingService);
  private readonly stackRouter = inject(StackRouter);
  protected readonly weekPatterns = WEEK_PATTERNS;
  protected readonly workDays = WORK_DAYS;

  constructor() {
    effect(() => this.onboarding.init(this.zoneId()));
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The answer that had the focus goes with its step.
    afterRenderEffect(() => {
      this.onboarding.step();
      host.querySelector<HTMLElement>('kivo-panel-body h2')?.focus();
    });
  }

  /** The back button of the phone or of the browser goes back one question, as the one in the header does. */
  canDeactivate(): boolean {
    if (!this.onboarding.step() || this.onboarding.isBusy() || !this.stackRouter.isGoingBack()) return true;
    this.onboarding.back();
    return false;
  }
}
