/*
 * Leads through the recording for thermostat mode as a small state machine held in one signal. The
 * child components do the work and emit outputs, and the template turns these into the next
 * sub-step. Cool mode has to be taught and tested first; heat mode follows on request. Declining
 * heat mode and passing its test both end in the same confirmation by the flow service, while a
 * failed test leads back to teaching the same mode.
 */
import { Component, inject, input, signal } from '@angular/core';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { RecordingHeatModeQuestionComponent, RecordingIntroComponent } from './recording-pages';
import { TeachModeComponent } from './teach-mode.component';
import { TestModeComponent } from './test-mode.component';

/**
 * Each value needs its own case in the template: there is no default, so an unmatched value would
 * render nothing.
 */
type ClcRecordingSubStep =
  'Intro' | 'TeachCoolMode' | 'TestCoolMode' | 'HeatModeQuestion' | 'TeachHeatMode' | 'TestHeatMode';

/** For thermostat mode the control learns how the remote control switches the air conditioner on and off. */
@Component({
  selector: 'app-step-setup-ac-clc-recording',
  imports: [RecordingHeatModeQuestionComponent, RecordingIntroComponent, TeachModeComponent, TestModeComponent],
  template: `
    @switch (subStep()) {
      @case ('Intro') {
        <app-step-setup-ac-clc-recording-intro (completed)="subStep.set('TeachCoolMode')" />
      }
      @case ('TeachCoolMode') {
        <app-step-setup-ac-clc-recording-teach-mode
          mode="COOL"
          [isLoading]="isLoading()"
          (completed)="subStep.set('TestCoolMode')"
        />
      }
      @case ('TestCoolMode') {
        <app-step-setup-ac-clc-recording-test-mode
          mode="COOL"
          [isLoading]="isLoading()"
          (completed)="subStep.set('HeatModeQuestion')"
          (reteachRequested)="subStep.set('TeachCoolMode')"
        />
      }
      @case ('HeatModeQuestion') {
        <app-step-setup-ac-clc-recording-heat-mode-question
          [isLoading]="isLoading()"
          (completed)="flow.confirmClcRecording()"
          (recordHeatModeRequested)="subStep.set('TeachHeatMode')"
        />
      }
      @case ('TeachHeatMode') {
        <app-step-setup-ac-clc-recording-teach-mode
          mode="HEAT"
          [isLoading]="isLoading()"
          (completed)="subStep.set('TestHeatMode')"
        />
      }
      @case ('TestHeatMode') {
        <app-step-setup-ac-clc-recording-test-mode
          mode="HEAT"
          [isLoading]="isLoading()"
          (completed)="flow.confirmClcRecording()"
          (reteachRequested)="subStep.set('TeachHeatMode')"
        />
      }
    }
  `,
})
export class StepSetupAcClcRecordingComponent {
  readonly isLoading = input.required<boolean>();

  protected readonly flow = inject(FrimInstallationFlowService);
  /**
   * A change destroys the component of the old sub-step, so a return from 'TestCoolMode' to
   * 'TeachCoolMode' starts again at the choice of the temperature.
   */
  protected readonly subStep = signal<ClcRecordingSubStep>('Intro');
}
