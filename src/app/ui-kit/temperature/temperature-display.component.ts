import { Component, OnInit, booleanAttribute, computed, input } from '@angular/core';
import { UiTemperature } from '../../base/temperature/temperature';
import {
  NO_TEMPERATURE,
  formatTemperatureValue,
  temperatureHasDecimals,
} from '../../base/temperature/temperature-text';

/**
 * A temperature with its degree sign. In running text it is plain (21.5°); inside an element of class `b-figure` it
 * becomes the figure: whole degrees large, the ring above the tenths.
 */
@Component({
  selector: 'app-temperature-display',
  // Bound as text content: white space between the pieces would show.
  template: `
    @if (!available()) {
      –
    } @else {
      <!-- Screen readers would make words of the pieces: "21", "point 5", "degrees". -->
      <span
        class="b-temperature"
        role="text"
        [attr.aria-label]="temperatureValue() + '°'"
        [class.b-temperature--big-decimals]="hasBigDecimals()"
      >
        @if (reCentered() && !showDecimals) {
          <span class="b-temperature__pre-padding">°</span>
        }
        <span [textContent]="parts().whole"></span>
        <span [class.b-temperature__tail]="!hasBigDecimals()">
          @if (parts().decimals) {
            <span
              class="b-temperature__decimals"
              [class.b-temperature__decimals--zero]="parts().isRound"
              [textContent]="parts().decimals"
            ></span>
          }
          <span class="b-temperature__symbol">°</span>
        </span>
      </span>
    }
  `,
})
export class TemperatureDisplayComponent implements OnInit {
  readonly temperature = input<Partial<UiTemperature> | null>();
  /** Decimals as large as the whole degrees, also in a figure. */
  readonly showBigDecimals = input(false, { transform: booleanAttribute });
  /** Centres the digits of a whole number by a hidden degree sign before them. */
  readonly reCentered = input(false);

  readonly available = computed(() => !['', NO_TEMPERATURE].includes(this.temperatureValue()));

  protected readonly hasBigDecimals = computed(() => this.showDecimals && this.showBigDecimals());
  protected readonly temperatureValue = computed(() => formatTemperatureValue(this.temperature()));
  protected readonly parts = computed(() => {
    const [, whole, decimals = ''] = /^(.*?)([.,]\d+)?$/.exec(this.temperatureValue())!;
    return { whole, decimals, isRound: /^.0+$/.test(decimals) };
  });
  // Decided once: the layout stands still while the value changes.
  protected showDecimals = false;

  ngOnInit(): void {
    this.showDecimals = temperatureHasDecimals(this.temperature());
  }
}
