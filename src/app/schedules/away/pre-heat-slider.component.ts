import { Component, booleanAttribute, input, linkedSignal } from '@angular/core';
import { StepSliderComponent } from '../../ui-kit/select/step-slider.component';
import { ValueControl } from '../../ui-kit/select/value-control';
import { PRE_HEAT_LEVELS } from './pre-heat-levels';
import { PreHeatMapComponent } from './pre-heat-map.component';

/** How early an empty room warms up for somebody who comes home, as a level from 1 to 4. */
@Component({
  selector: 'app-pre-heat-slider',
  imports: [PreHeatMapComponent, StepSliderComponent],
  template: `
    <div class="card">
      <app-step-slider
        i18n-label
        label="Preheat Before Arrival"
        [labels]="labels"
        [value]="level()"
        [disabled]="isDisabled()"
        (valueChange)="report($event)"
      />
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
