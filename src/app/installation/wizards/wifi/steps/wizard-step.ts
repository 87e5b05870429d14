import { inject } from '@angular/core';
import { ButtonComponent } from '../../../../ui-kit/buttons/button.component';
import { AddDeviceDatadogRumService } from '../../../registration';
import { StepNoticeComponent } from '../../shared/step-notice.component';
import { WifiDevice } from '../wifi-device';
import { WizardPageComponent } from '../wizard-page.component';
import { WizardPictureComponent } from '../wizard-picture.component';

/** What the template of a step is made of, for `imports`. */
export const STEP_PARTS = [ButtonComponent, StepNoticeComponent, WizardPageComponent, WizardPictureComponent] as const;

/** Base of the steps. One class serves all three devices, and has a selector for each. */
export abstract class WizardStep {
  protected readonly device = inject(WifiDevice);
  protected readonly tracker = inject(AddDeviceDatadogRumService);
  protected readonly product = this.device.product;
  protected readonly pictures = this.device.pictures;
  protected readonly isBridge = this.device.kind === 'bridge';
}
