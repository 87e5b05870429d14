/*
 * Draws the progress of a wizard as a row of equal segments. The segments carry no text, so the
 * host acts as one image whose label tells the progress.
 */
import { Component, computed, input } from '@angular/core';

/** One segment for each step. Those up to the current one, counted from 0, are marked. */
@Component({
  selector: 'app-step-bar',
  template: `
    @for (index of segments(); track index) {
      <span [class.step-bar__step--active]="index <= actualStep()"></span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      gap: 2px;
      height: 4px;
      overflow: hidden;
      border-radius: 2px;
    }
    span {
      flex: 1;
      background: #a3afbb;
    }
    .step-bar__step--active {
      background: #006cff;
    }
  `,
  host: { role: 'img', '[attr.aria-label]': 'progress()' },
})
export class StepBarComponent {
  readonly steps = input(0);
  /**
   * Nothing clamps this, so the caller keeps it from 0 to one below the number of steps.
   */
  readonly actualStep = input(0);

  protected readonly segments = computed(() => Array.from({ length: this.steps() }, (_, index) => index));
  /**
   * Counts from 1 for the reader: step 0 of 2 reads "Step 1 of 2". The names between colons label
   * the placeholders for translators.
   */
  protected readonly progress = computed(
    () => $localize`Step ${this.actualStep() + 1}:step: of ${this.steps()}:steps:`,
  );
}
