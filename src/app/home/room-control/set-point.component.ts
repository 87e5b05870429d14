import { Component, input } from '@angular/core';
import { UiTemperature } from '../../base/temperature/temperature';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';

/** The large line of a control panel: a temperature, or a word in its place. A small picture may be put beside it. */
@Component({
  selector: 'app-set-point',
  imports: [TemperatureDisplayComponent],
  template: `
    <p class="set-point" [class.set-point--text]="word()">
      @if (word(); as shown) {
        <span class="word" [class.mode]="shown.length > 4" [textContent]="shown"></span>
      } @else {
        <span class="b-figure b-figure--xl"><app-temperature-display [temperature]="temperature()" /></span>
      }
      <span class="beside"><ng-content /></span>
    </p>
  `,
  styleUrl: '../room-panel/status.css',
  styles: `
    .word {
      letter-spacing: -0.03em;
      text-transform: uppercase;
    }
    .set-point--text > .word.mode {
      font-size: min(1em, 56px, 13vw);
    }
    :host-context(.is-low) .set-point--text > .word.mode {
      font-size: min(40px, 8vw);
    }
    .beside {
      position: absolute;
      bottom: 0;
      left: calc(100% + 10px);
      display: flex;
    }
  `,
})
export class SetPointComponent {
  readonly temperature = input<Partial<UiTemperature>>();
  readonly word = input<string>();
}
