/*
 * Hosts the prompt as a step and offers itself as the `WizardHeader`, so that whoever injects that
 * gets this very instance with its title, buttons and close action.
 */
import { Component } from '@angular/core';
import { productName } from '../../../ui-kit/temperature/product-name';
import { AddDeviceStep, isAddDeviceStep } from '../../registration';
import { LocalNetworkSettingsPromptComponent } from './steps/local-network-settings-prompt.component';
import { WizardHeader } from './wizard-page.component';

/** The prompt as a step of its own, which returns to the step that the address names. */
@Component({
  selector: 'app-local-network-settings-prompt-panel',
  imports: [LocalNetworkSettingsPromptComponent],
  template: `<app-local-network-settings-prompt (navigateBackToPreviousStep)="navigateBackToPreviousStep()" />`,
  providers: [{ provide: WizardHeader, useExisting: LocalNetworkSettingsPromptPanelComponent }],
})
export class LocalNetworkSettingsPromptPanelComponent extends AddDeviceStep {
  readonly titleText = productName(this.serialNumber);
  /**
   * There is no back button here. The way back is the prompt's own output.
   */
  readonly state = () => ({ showBackButton: false, showCloseButton: true });
  readonly disconnectAndClose = () => this.close();

  protected navigateBackToPreviousStep(): void {
    const prevStep = this.query.get('prevStep');
    // The address can hold anything, so a missing or unknown `prevStep` falls back to `popStep`.
    if (isAddDeviceStep(prevStep)) this.navigation.forward(prevStep, { merge: { prevStep: undefined }, replace: true });
    else this.navigation.popStep();
  }
}
