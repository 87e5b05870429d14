import { ComponentHarness } from '@angular/cdk/testing';

export class DateSliderHarness extends ComponentHarness {
  static readonly hostSelector = 'app-date-slider';
  private readonly steps = this.locatorForAll('.step');
  private readonly entries = this.locatorForAll('app-slider-bar-item');

  /** The date in view. */
  async getText(): Promise<string> {
    for (const entry of await this.entries()) if ((await entry.getAttribute('inert')) === null) return entry.text();
    return '';
  }

  async getEntries(): Promise<string[]> {
    return Promise.all((await this.entries()).map((entry) => entry.text()));
  }

  async canGoBack(): Promise<boolean> {
    return !(await (await this.steps())[0].getProperty<boolean>('disabled'));
  }

  async canGoOn(): Promise<boolean> {
    return !(await (await this.steps())[1].getProperty<boolean>('disabled'));
  }

  async goBack(): Promise<void> {
    await (await this.steps())[0].click();
  }

  async goOn(): Promise<void> {
    await (await this.steps())[1].click();
  }
}
