import { BaseHarnessFilters, ComponentHarness, HarnessPredicate } from '@angular/cdk/testing';

export class PickerWheelHarness extends ComponentHarness {
  static readonly hostSelector = 'app-picker-wheel';
  private readonly slider = this.locatorFor('input[type=range]');
  private readonly entries = this.locatorForAll('app-picker-option button');

  static with(filters: BaseHarnessFilters & { name?: string | RegExp }): HarnessPredicate<PickerWheelHarness> {
    return new HarnessPredicate(PickerWheelHarness, filters).addOption('name', filters.name, (wheel, name) =>
      HarnessPredicate.stringMatches(wheel.getName(), name),
    );
  }

  async getName(): Promise<string | null> {
    return (await this.slider()).getAttribute('aria-label');
  }

  /** The chosen value as it is read out, null while there is none. */
  async getValue(): Promise<string | null> {
    return (await this.slider()).getAttribute('aria-valuetext');
  }

  async getEntries(): Promise<string[]> {
    return Promise.all((await this.entries()).map((entry) => entry.text()));
  }

  async choose(text: string): Promise<void> {
    const index = (await this.getEntries()).indexOf(text);
    if (index < 0) throw new Error(`No entry "${text}"`);
    await (await this.entries())[index].click();
  }

  /** Goes on by single entries, backwards with a negative number. */
  async turn(steps: number): Promise<void> {
    const slider = await this.slider();
    const key = steps > 0 ? 'ArrowUp' : 'ArrowDown';
    for (let step = 0; step < Math.abs(steps); step++) await slider.dispatchEvent('keydown', { key });
  }
}
