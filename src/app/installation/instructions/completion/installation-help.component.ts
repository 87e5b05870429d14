/*
 * Offers a way out to someone who cannot go on: the help center, a return to the instruction or
 * the end of the flow. The address names the instruction, which is looked up among those that the
 * flow already holds; nothing is requested here. The flow's device type supplies the product name
 * and picture and goes along with the tracked action.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { DataDogService } from '../../../background/monitoring/data-dog.service';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { productName } from '../../../ui-kit/temperature/product-name';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from '../overview/flow-screen.component';
import { largeProductImagePath } from '../overview/large-product-image';

/** For those who are stuck at a step. */
@Component({
  selector: 'app-installation-help',
  imports: [ButtonComponent, ExternalLinkDirective, FlowScreenComponent, SvgSymbolDirective],
  template: `
    <app-flow-screen
      i18n-heading
      heading="Need help with your {{ name }}?"
      [image]="image"
      [imageAlt]="name"
      [hasBack]="!!instruction"
      (back)="instruction && flow.navigateToInstructionFlow(instruction.device, instruction, false)"
    >
      <p i18n>
        You can continue these instructions at any time. Keep the power switched off while any wires are exposed.
      </p>
      <a href="" appExternalLink helpCenterArticle="installationHelp" (click)="trackHelp()">
        <svg appSvgSymbol="instructions" aria-hidden="true"></svg>
        <div>
          <div i18n>Help Center</div>
          <div class="line" i18n>Find answers or contact our support team.</div>
        </div>
        <svg class="arrow" appSvgSymbol="arrow-right" aria-hidden="true"></svg>
      </a>
      <button type="button" kivoButton i18n (click)="flow.closeFlow()">Close instructions</button>
    </app-flow-screen>
  `,
  styles: `
    a {
      display: grid;
      grid-template-columns: 24px minmax(0, 1fr) 16px;
      gap: 16px;
      align-items: center;
      margin-top: 24px;
      padding: 12px 16px;
      border-radius: var(--kvd-radius-m);
      text-decoration: none;
      background: var(--color-background-secondary-lvl-1);
    }
    svg {
      width: 100%;
      height: 24px;
    }
    .line {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
  `,
})
export class InstallationHelpComponent {
  protected readonly flow = inject(InstallationFlowService);
  private readonly monitoring = inject(DataDogService);
  /**
   * Taken from the snapshot, so a later change of the query parameter has no effect on this
   * instance.
   */
  private readonly instructionId = inject(ActivatedRoute).snapshot.queryParamMap.get('instructionId');

  /**
   * Looked up once, after the two fields it needs, and not as a signal. If the flow has no
   * instructions yet or none with this id, it stays undefined and the screen has no back button.
   */
  protected readonly instruction = this.flow.instructions()?.find(({ id }) => id === this.instructionId);
  /**
   * Serves as part of the heading and as the text alternative of the picture.
   */
  protected readonly name = productName(this.flow.deviceType());
  protected readonly image = largeProductImagePath(this.flow.deviceType());

  /**
   * Runs on the click that opens the help center and only records it; opening the article is left
   * to the link's directive.
   */
  protected trackHelp(): void {
    this.monitoring.addAction('openHelpCenter', { deviceType: this.flow.deviceType() });
  }
}
