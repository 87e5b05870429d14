import { Component, inject } from '@angular/core';
import { HelpCenterArticleLinks } from '../../../../ui-kit/behaviours/help-center-article-links';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { STEP_PARTS } from '../frame/step-parts';

@Component({
  selector: 'app-step-not-compatible',
  imports: [STEP_PARTS],
  template: `
    <app-frim-step i18n-heading heading="The kivo&#x2060;° Frimo is not compatible" image="frim-not-compatible.png">
      <p i18n>We are sorry but kivo&#x2060;° can't be used to control your Air Conditioner.</p>
      <button kivoButton type="button" i18n (click)="flow.closeInstallationFlowWindow()">Close</button>
      <a kivoButton="secondary" target="_blank" rel="noopener" [href]="refundLink" i18n>Refund options</a>
      <a kivoButton="tertiary" target="_blank" rel="noopener" [href]="supportedLink" i18n>Learn more</a>
    </app-frim-step>
  `,
})
export class StepNotCompatibleComponent {
  protected readonly flow = inject(FrimInstallationFlowService);
  protected readonly refundLink = HelpCenterArticleLinks.frimReturnDevice.defaultLink;
  protected readonly supportedLink = HelpCenterArticleLinks.frimSupportedAirConditioners.defaultLink;
}
