import { ComponentHarness } from '@angular/cdk/testing';

export class SelectHarness extends ComponentHarness {
  static readonly hostSelector = 'app-select';
  private readonly button = this.locatorFor('button');
  private readonly items = this.documentRootLocatorFactory().locatorForAll('app-drop-down-list-item');

  async getText(): Promise<string> {
    return (await this.button()).text();
  }

  async open(): Promise<void> {
    await (await this.button()).click();
  }

  /** The options of the open list. */
  async getOptions(): Promise<string[]> {
    return Promise.all((await this.items()).map((item) => item.text()));
  }

  async choose(option: string): Promise<void> {
    await this.open();
    const index = (await this.getOptions()).indexOf(option);
    if (index < 0) throw new Error(`No option "${option}"`);
    await (await this.items())[index].click();
  }
}
