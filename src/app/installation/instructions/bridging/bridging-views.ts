/*
 * Shows a bridging instruction in one of two forms, with the selected devices and a button to the
 * steps when it is ready, or as a support request when it is not. Both views extend BridgingView,
 * which gives them the same way back to the model selector. The flow and the instruction input
 * that their templates use come from InstructionView, one level further up.
 */
import { Component, Directive, inject, input } from '@angular/core';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { CatalogueSystem } from '../data/catalogue-system';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { FlowScreenComponent } from '../overview/flow-screen.component';
import { InstructionView } from '../overview/instruction-views';
import { SelectedDevicesComponent } from '../overview/selected-devices.component';
import { SupportRequestComponent } from '../overview/support-request.component';
import { ViewInstructionsButtonComponent } from '../overview/view-instructions-button.component';

/**
 * Has no selector, so no template can create it; it exists only to be extended.
 */
@Directive()
abstract class BridgingView extends InstructionView {
  private readonly tracker = inject(InstallationDatadogRumService);

  /**
   * Called by a button of the ready view and by the changeSelection output of the support request,
   * so both ways are tracked alike.
   */
  protected changeSelection(): void {
    this.tracker.trackChangeBridgingSelection();
    this.flow.navigateToState('BRIDGING_RT_SELECTOR');
  }
}

@Component({
  selector: 'app-bridging-instructions-ready',
  imports: [ButtonComponent, FlowScreenComponent, SelectedDevicesComponent, ViewInstructionsButtonComponent],
  template: `
    <app-flow-screen hasBack [heading]="heading" (back)="flow.navigateToState('OVERVIEW')">
      @if (flow.isProgrammerDevice()) {
        <p i18n>View the instructions for deactivating the selected room thermostat.</p>
      }
      @if (flow.isKdDevice()) {
        <p i18n>View the instructions for deactivating the receiver.</p>
      }
      <app-selected-devices [system]="system()" />
      <app-view-instructions-button foot [instruction]="instruction()" />
      <button type="button" kivoButton="tertiary" i18n (click)="changeSelection()">Change selection</button>
    </app-flow-screen>
  `,
  styleUrl: '../overview/screen-content.css',
})
export class BridgingInstructionsReadyComponent extends BridgingView {
  /**
   * Optional, since the overview screen shows this view even when the system could not be loaded.
   * The devices card then gets undefined.
   */
  readonly system = input<CatalogueSystem>();
}

@Component({
  selector: 'app-bridging-instructions-not-ready',
  imports: [SupportRequestComponent],
  template: `
    <app-support-request
      hasBack
      [unfinished]="instruction()"
      (back)="flow.navigateToState('OVERVIEW')"
      (changeSelection)="changeSelection()"
    />
  `,
  styleUrl: '../overview/screen-content.css',
})
export class BridgingInstructionsNotReadyComponent extends BridgingView {}
