import { isRadiatorThermostat, isTemperatureSensor } from '../../../core/devices/device-models';
import { AddDeviceStep } from '../../registration';

export const PICTURES = 'assets/images/installation';

/** Base of the steps of a thermostat or sensor of the Lumo line. */
export abstract class LumoStep extends AddDeviceStep {
  private readonly model = this.deviceType || this.serialNumber;

  /** What the names of the device's own steps begin with. */
  protected readonly prefix = isRadiatorThermostat(this.model) ? 'qnl' : isTemperatureSensor(this.model) ? 'nym' : 'bz';
  /** The wall thermostat and the sensor look alike, and share most of their pictures. */
  private readonly look = this.prefix === 'qnl' ? 'qnl' : 'bz-nym';

  protected picture(name: string, owner: string = this.look): string {
    return `${PICTURES}/${owner}-lumo/${owner}-lumo-${name}`;
  }

  protected scanAgain(): void {
    if (this.isWebView) this.navigation.handBackToScanner();
    else void this.navigation.open('device-scan', { only: {}, replace: true });
  }
}
