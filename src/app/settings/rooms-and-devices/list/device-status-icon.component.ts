/*
 * Shows a round icon for the problem that `deviceStatusSymbol` finds, and nothing when it finds
 * none. The symbol picks the label, which serves as both tooltip and accessible name, and the
 * colour of the disc.
 */
import { Component, computed, inject, input } from '@angular/core';
import { DeviceViewModel } from '../../../core/devices/device';
import { TbrConfigurationService } from '../../../core/devices/tbr-configuration.service';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { DeviceStatusSymbol, deviceStatusSymbol } from './device-status';

/**
 * The `Record` type makes the compiler demand a label for every symbol, so a new
 * `DeviceStatusSymbol` can't be added without one.
 */
const LABELS: Record<DeviceStatusSymbol, string> = {
  pause: $localize`Installation not finished`,
  offline: $localize`Offline`,
  wrench: $localize`Not mounted correctly`,
  'battery-low': $localize`Battery low`,
  'battery-depleted': $localize`Battery empty`,
  'error-icon': $localize`Not in the Thread network`,
};

/** A disc that marks a device with a problem. */
@Component({
  selector: 'app-device-status-icon',
  imports: [SvgSymbolDirective],
  providers: [TbrConfigurationService],
  template: `
    @if (statusIcon(); as symbol) {
      <span role="img" [class]="iconState()" [attr.aria-label]="labels[symbol]" [title]="labels[symbol]">
        <svg aria-hidden="true" [appSvgSymbol]="symbol"></svg>
      </span>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    span {
      display: grid;
      flex: none;
      place-items: center;
      width: 24px;
      height: 24px;
      border-radius: 50%;
    }
    svg {
      width: 16px;
      height: 16px;
      stroke-width: 2.2;
    }
    .error {
      color: #fff;
      background: #e62700;
    }
    .warning {
      color: var(--color-ink);
      background: var(--color-warning);
    }
  `,
})
export class DeviceStatusIconComponent {
  /**
   * Provided by this component, so each icon has its own instance, which is destroyed along with
   * it.
   */
  private readonly borderRouters = inject(TbrConfigurationService);

  readonly device = input.required<DeviceViewModel>();

  protected readonly labels = LABELS;
  /**
   * A serial number without an entry in the configuration gives undefined, which counts as unknown
   * and raises no Thread error.
   */
  protected readonly statusIcon = computed(() =>
    deviceStatusSymbol(this.device(), this.borderRouters.configuration()[this.device().serialNumber]),
  );
  /**
   * Only a low battery is a warning; a depleted one is already an error. Without a symbol this
   * also says `error`, but then no disc is drawn.
   */
  protected readonly iconState = computed(() => (this.statusIcon() === 'battery-low' ? 'warning' : 'error'));
}
