/*
 * Picks the heating, hot water or cooling panel by the type in the address. A change of that type
 * swaps the panel, and a type that fits no case renders nothing.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { HeatPumpCoolingComponent } from './heat-pump-cooling.component';
import { HeatPumpHeatingComponent } from './heating/heat-pump-heating.component';
import { HeatPumpHotWaterComponent } from './hot-water/heat-pump-hot-water.component';

/** The control panel that the address names. */
@Component({
  selector: 'app-heat-pump-details',
  imports: [HeatPumpCoolingComponent, HeatPumpHeatingComponent, HeatPumpHotWaterComponent],
  template: `
    @switch (type()) {
      @case ('HEATING') {
        <app-heat-pump-heating />
      }
      @case ('HOT_WATER') {
        <app-heat-pump-hot-water />
      }
      @case ('COOLING') {
        <app-heat-pump-cooling />
      }
    }
  `,
  styles: ':host, :host > * { display: block; height: 100%; }',
})
export class HeatPumpDetailsComponent {
  /**
   * The type is a parameter of the parent route, so this component has to be a child of the route
   * that declares it. Upper case makes "hot_water" meet the case 'HOT_WATER', as the route itself
   * accepts either spelling.
   */
  protected readonly type = toSignal(
    inject(ActivatedRoute).parent!.paramMap.pipe(map((parameters) => parameters.get('type')?.toUpperCase())),
  );
}
