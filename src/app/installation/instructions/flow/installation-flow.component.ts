import { Component, DestroyRef, inject } from '@angular/core';
import { BridgingInformationComponent } from '../bridging/bridging-information.component';
import { BridgingInstructionsOverviewComponent } from '../bridging/bridging-instructions-overview.component';
import { BridgingRtSelectorComponent } from '../bridging/bridging-rt-selector.component';
import { InstallationCompleteComponent } from '../completion/installation-complete.component';
import { InstallationHelpComponent } from '../completion/installation-help.component';
import { InstructionFeedbackComponent } from '../completion/instruction-feedback.component';
import { InstructionPowerCheckComponent, InstructionResumeComponent } from '../completion/resume-screens';
import { InstallationInformationComponent } from '../overview/installation-information.component';
import { InstallationOverviewComponent } from '../overview/installation-overview.component';
import { SupportRequestedComponent } from '../overview/support-screens';
import { TemperatureSensorConfirmationComponent } from '../overview/temperature-sensor-confirmation.component';
import { BoilerSelectorComponent, HeatPumpSelectorComponent, SystemSelectorComponent } from '../selection/selectors';
import {
  CouldNotFindBoilerDialogComponent,
  CouldNotFindSystemDialogComponent,
} from '../selection/could-not-find-dialogs';
import { CompatibleScreenComponent } from '../verdicts/compatible-screen.component';
import { IncompatibleScreenComponent } from '../verdicts/incompatible-screen.component';
import { InstallationFlowService } from './installation-flow.service';

/** Shows the screen of the state that the address names. */
@Component({
  selector: 'app-installation-flow',
  imports: [
    BoilerSelectorComponent,
    BridgingInformationComponent,
    BridgingInstructionsOverviewComponent,
    BridgingRtSelectorComponent,
    CompatibleScreenComponent,
    CouldNotFindBoilerDialogComponent,
    CouldNotFindSystemDialogComponent,
    HeatPumpSelectorComponent,
    IncompatibleScreenComponent,
    InstallationCompleteComponent,
    InstallationHelpComponent,
    InstallationInformationComponent,
    InstallationOverviewComponent,
    InstructionFeedbackComponent,
    InstructionPowerCheckComponent,
    InstructionResumeComponent,
    SupportRequestedComponent,
    SystemSelectorComponent,
    TemperatureSensorConfirmationComponent,
  ],
  templateUrl: './installation-flow.component.html',
  styles: `
    :host,
    .screen,
    .screen > * {
      display: block;
      height: 100%;
    }
  `,
})
export class InstallationFlowComponent {
  protected readonly flow = inject(InstallationFlowService);

  constructor() {
    this.flow.states.followRoute();
    inject(DestroyRef).onDestroy(() => {
      this.flow.closeCouldNotFindDialog();
      this.flow.closeCouldNotFindBoilerDialog();
    });
  }
}
