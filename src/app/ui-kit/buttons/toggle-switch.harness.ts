/*
 * Lets tests read and flip the switch through its native input, which is looked up anew for each
 * call.
 */
import { ComponentHarness } from '@angular/cdk/testing';

export class ToggleSwitchHarness extends ComponentHarness {
  static readonly hostSelector = 'app-toggle-switch';

  private readonly box = this.locatorFor('input');

  async isOn(): Promise<boolean> {
    // The property follows clicks; the `checked` attribute would not.
    return (await this.box()).getProperty('checked');
  }

  async isDisabled(): Promise<boolean> {
    return (await this.box()).getProperty('disabled');
  }

  async toggle(): Promise<void> {
    await (await this.box()).click();
  }
}
