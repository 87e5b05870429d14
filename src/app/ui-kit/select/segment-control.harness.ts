import { ComponentHarness } from '@angular/cdk/testing';

export class SegmentControlHarness extends ComponentHarness {
  static readonly hostSelector = 'app-segment-control';
  private readonly buttons = this.locatorForAll('app-segment-control-item button');

  async getLabels(): Promise<string[]> {
    return Promise.all((await this.buttons()).map((button) => button.text()));
  }

  async getActive(): Promise<string | undefined> {
    for (const button of await this.buttons())
      if ((await button.getAttribute('aria-pressed')) === 'true') return button.text();
    return undefined;
  }

  async choose(label: string): Promise<void> {
    const index = (await this.getLabels()).indexOf(label);
    if (index < 0) throw new Error(`No segment "${label}"`);
    await (await this.buttons())[index].click();
  }
}
