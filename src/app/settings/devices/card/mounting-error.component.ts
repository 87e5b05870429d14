import { Component, computed, inject, input } from '@angular/core';
import { DeviceViewModel } from '../../../core/devices/device';
import { DeviceProblemService } from '../../../core/devices/device-problem.service';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { helpAddress } from '../help-address';

/** A classic radiator thermostat could not calibrate itself on its valve. */
@Component({
  selector: 'app-mounting-error',
  imports: [ButtonComponent, ExternalLinkDirective, SvgSymbolDirective],
  template: `
    <svg appSvgSymbol="wrench" aria-hidden="true"></svg>
    @if (mountingErrorCode(); as code) {
      <p i18n>{{ code }} Error</p>
    } @else {
      <p i18n>Error</p>
    }
    <a kivoButton appExternalLink i18n [href]="article()">Get help</a>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 8px 12px;
      padding: 10px 12px 10px 16px;
      border-radius: var(--kvd-radius-m);
      color: var(--color-error);
      background: var(--color-background-error);
    }
    p {
      flex: 1 1 auto;
      font-weight: 600;
    }
    a {
      width: auto;
      min-height: 36px;
      padding: 6px 16px;
    }
  `,
})
export class MountingErrorComponent {
  private readonly problems = inject(DeviceProblemService);

  readonly deviceSetting = input.required<DeviceViewModel>();

  protected readonly mountingErrorCode = computed(() => this.problems.getMountingErrorCode(this.deviceSetting()));
  protected readonly article = computed(() => {
    const code = this.mountingErrorCode();
    return helpAddress('mountingErrorCodes', false) + (code ? `#${code.toLowerCase()}` : '');
  });
}
