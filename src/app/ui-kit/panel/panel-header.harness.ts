/*
 * Lets tests read a header and press its buttons by the names of their icons.
 */
import { ComponentHarness, TestElement } from '@angular/cdk/testing';

export class PanelHeaderHarness extends ComponentHarness {
  static readonly hostSelector = 'app-panel-header';

  private readonly title = this.locatorForOptional('h1');
  private readonly buttons = this.locatorForAll('button');
  private readonly icons = this.locatorForAll('button svg');

  async getTitle(): Promise<string> {
    // A header without an h1 gives an empty string, not an error.
    return (await (await this.title())?.text()) ?? '';
  }

  /** The names of the buttons, from the left: "Close", "Climate Report". */
  async getButtons(): Promise<string[]> {
    return Promise.all((await this.icons()).map(async (icon) => (await icon.getAttribute('aria-label')) ?? ''));
  }

  async press(name: string): Promise<void> {
    await (await this.button(name)).click();
  }

  async isDisabled(name: string): Promise<boolean> {
    return (await this.button(name)).getProperty('disabled');
  }

  /**
   * Icons and buttons are matched by position, so each button must hold exactly one svg. With the
   * names "Back" and "Menu", "Menu" has index 1 and gives the second button. Of equal names the
   * first wins.
   */
  private async button(name: string): Promise<TestElement> {
    const index = (await this.getButtons()).indexOf(name);
    if (index < 0) throw new Error(`The header has no button "${name}".`);
    return (await this.buttons())[index];
  }
}
