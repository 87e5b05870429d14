/*
 * Lets tests read an open dialog and press its buttons by their label.
 */
import { ComponentHarness } from '@angular/cdk/testing';

/** Any open dialog of the kit. Load it with the document's root loader. */
export class DialogHarness extends ComponentHarness {
  static readonly hostSelector = '.app-dialog';

  private readonly buttons = this.locatorForAll('button');

  async getText(): Promise<string> {
    return (await this.host()).text();
  }

  async getButtons(): Promise<string[]> {
    return Promise.all((await this.buttons()).map((button) => button.text()));
  }

  async press(label: string): Promise<void> {
    // The label has to match the whole text of a button. If several share it, the first is
    // pressed.
    const index = (await this.getButtons()).indexOf(label);
    if (index < 0) throw new Error(`The dialog has no button "${label}".`);
    await (await this.buttons())[index].click();
  }
}
