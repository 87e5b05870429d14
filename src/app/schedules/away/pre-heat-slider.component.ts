import { Component, booleanAttribute, input, linkedSignal } from '@angular/core';
import { ValueControl } from '../../ui-kit/select/value-control';
import { PRE_HEAT_LEVELS } from './pre-heat-levels';
import { PreHeatMapComponent } from './pre-heat-map.component';

/** How early an empty room warms up for somebody who comes home, as a level from 1 to 4. */
@Component({
  selector: 'app-pre-heat-slider',
  imports: [PreHeatMapComponent],
  template: `
    <div class="card">
      <div class="track" [style.--level]="level()">
        <div class="filling" [class.is-full]="level() === labels.length"></div>
        <div class="knob"></div>
        <input
          #slider
          type="range"
          min="1"
          max="4"
          step="1"
          i18n-aria-label
          aria-label="Preheat Before Arrival"
          [value]="level()"
          [disabled]="isDisabled()"
          [attr.aria-valuetext]="labels[level() - 1]"
          (input)="report(slider.valueAsNumber)"
        />
      </div>
      <div class="labels" aria-hidden="true">
        @for (label of labels; track $index) {
          <span [class.is-chosen]="$index + 1 === level()">{{ label }}</span>
        }
      </div>
      <app-pre-heat-map [preHeatValue]="level()" [hasVelino]="isLineLumo()" />
    </div>
    @if (showDescription()) {
      <p class="settings-hint" i18n>
        The room warms up while somebody is on the way home. The higher the level, the sooner it starts.
      </p>
    }
  `,
  styleUrl: './pre-heat-slider.component.css',
  host: { class: 'settings-section', '[class.pre-heat-slider--velino]': 'isLineLumo()' },
})
export class PreHeatSliderComponent extends ValueControl<number> {
  readonly isLineLumo = input(false, { transform: booleanAttribute });
  readonly showDescription = input(true, { transform: booleanAttribute });

  protected readonly labels = [
    $localize`Off`,
    $localize`:Level of pre-heating:Eco`,
    $localize`:Level of pre-heating:Balance`,
    $localize`:Level of pre-heating:Comfort`,
  ];
  /** What is no level leaves the slider where it is. */
  protected readonly level = linkedSignal<number | null, number>({
    source: this.value,
    computation: (value, previous) => PRE_HEAT_LEVELS.find((level) => level === value) ?? previous?.value ?? 1,
  });
}
