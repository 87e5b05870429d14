import { ContentContainerComponentHarness } from '@angular/cdk/testing';
import { PanelHeaderHarness } from './panel-header.harness';

/** An open bottom sheet. Load it with the document's root loader. */
export class BottomSheetHarness extends ContentContainerComponentHarness {
  static readonly hostSelector = '.sheet-pane .sheet';

  private readonly header = this.locatorFor(PanelHeaderHarness);

  async getTitle(): Promise<string> {
    return (await this.header()).getTitle();
  }

  /** Presses the header's only button. */
  async close(): Promise<void> {
    const header = await this.header();
    const [name] = await header.getButtons();
    await header.press(name);
  }
}
