import { ContentContainerComponentHarness } from '@angular/cdk/testing';

export class TabGroupHarness extends ContentContainerComponentHarness {
  static readonly hostSelector = 'kivo-tab-group';

  private readonly tabs = this.locatorForAll('[role="tab"]');
  private readonly panel = this.locatorFor('[role="tabpanel"]');

  async getTabs(): Promise<string[]> {
    return Promise.all((await this.tabs()).map((tab) => tab.text()));
  }

  async choose(label: string): Promise<void> {
    const index = (await this.getTabs()).indexOf(label);
    if (index < 0) throw new Error(`There is no tab "${label}".`);
    await (await this.tabs())[index].click();
  }

  async getContent(): Promise<string> {
    return (await this.panel()).text();
  }
}
