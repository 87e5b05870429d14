/*
 * Selects the step to show by the state in the service's address, and follows the same state to
 * report progress on the incident. Each case repeats its own name in the state attribute, so the
 * two have to be changed together.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, filter, switchMap, tap } from 'rxjs';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';
import { SelfFixFlowService } from './self-fix-flow.service';
import { isResumable } from './self-fix-states';
import { SelfFixStepComponent } from './self-fix-step.component';

/** Shows the step that the address names, and tells the backend how far the user has come. */
@Component({
  selector: 'app-self-fix-flow',
  imports: [SelfFixStepComponent],
  template: `
    @switch (selfFixFlowService.address.state()) {
      @case ('POWER_CHECK') {
        <app-power-check state="POWER_CHECK" />
      }
      @case ('POWER_FIX') {
        <app-power-fix state="POWER_FIX" />
      }
      @case ('PRESSURE_CHECK') {
        <app-pressure-check state="PRESSURE_CHECK" />
      }
      @case ('PRESSURE_FIX') {
        <app-pressure-fix state="PRESSURE_FIX" />
      }
      @case ('FAULT_CODE_CHECK') {
        <app-fault-code-check state="FAULT_CODE_CHECK" />
      }
      @case ('FAULT_CODE_CONFIRMATION') {
        <app-fault-code-confirmation state="FAULT_CODE_CONFIRMATION" />
      }
      @case ('BOILER_RESET') {
        <app-boiler-reset state="BOILER_RESET" />
      }
      @case ('BOILER_RESET_SUGGESTION') {
        <app-boiler-reset-suggestion state="BOILER_RESET_SUGGESTION" />
      }
      @case ('SELF_FIX_COMPLETED') {
        <app-self-fix-completed state="SELF_FIX_COMPLETED" />
      }
      @case ('CONTACT_INSTALLER') {
        <app-contact-installer state="CONTACT_INSTALLER" />
      }
    }
  `,
  styles: ':host, :host > * { display: block; height: 100%; }',
})
export class SelfFixFlowComponent {
  protected readonly selfFixFlowService = inject(SelfFixFlowService);

  constructor() {
    const flow = inject(IncidentDetectionSelfFixService);
    const { address } = this.selfFixFlowService;
    // Runs in the constructor, before the template reads the state for the first time.
    address.followRoute();
    // The flag is set before the filter, so that reaching SELF_FIX_COMPLETED counts whether or not
    // that step is resumable, and ||= keeps it set afterwards. With switchMap, a new resumable
    // step unsubscribes from a report still under way. The catchError sits inside it so that a
    // failed report loses only itself; further out, the first failure would end the reporting of
    // later steps.
    address.internalState$
      .pipe(
        tap((state) => (this.selfFixFlowService.preventBackNavigation ||= state === 'SELF_FIX_COMPLETED')),
        filter(isResumable),
        switchMap((state) => flow.updateIncident$(state).pipe(catchError(() => EMPTY))),
        takeUntilDestroyed(),
      )
      .subscribe();
  }
}
