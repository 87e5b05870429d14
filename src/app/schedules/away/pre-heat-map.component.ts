import { Component, booleanAttribute, computed, input } from '@angular/core';
import { KivoIconPhoneLocationComponent } from '../../ui-kit/icons/inline/kivo-icon-phone-location.component';

const MODES = ['mode-off', 'mode-eco', 'mode-balance', 'mode-comfort'];

/** Shows how far from home a phone sets off the pre-heating. */
@Component({
  selector: 'app-pre-heat-map',
  imports: [KivoIconPhoneLocationComponent],
  template: `
    <svg class="map__streets" viewBox="0 0 360 70" preserveAspectRatio="xMidYMid slice">
      <path d="M-10 52C70 58 120 18 200 26S310 50 370 30" stroke-width="7" />
      <path
        d="M70-5 92 75M150-5l-12 80M236-5l22 80M306-5l-8 80M74 12l72-4M142 54l112 8M240 10l130-4"
        stroke-width="3"
      />
    </svg>
    <div class="map__circle map__circle--4"></div>
    <div class="map__circle map__circle--3"></div>
    <div class="map__circle map__circle--2"></div>
    <div class="map__circle map__circle--1"></div>
    <img class="map__home" src="assets/images/smart-schedule/home.svg" alt="" />
    <kivo-icon-phone-location class="map__phone" />
  `,
  styleUrl: './pre-heat-map.component.css',
  host: { 'aria-hidden': 'true', '[class]': 'mode()', '[class.has-velino]': 'hasVelino()' },
})
export class PreHeatMapComponent {
  readonly preHeatValue = input.required<number>();
  readonly hasVelino = input.required({ transform: booleanAttribute });

  protected readonly mode = computed(() => MODES[this.preHeatValue() - 1] ?? MODES[0]);
}
