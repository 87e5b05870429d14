/*
 * Shows one of three things for hot water: the word Off at the off value, the set temperature if
 * the room has a temperature scale, or else the word On. The off value is checked first, so it
 * wins even where the room has a scale.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Room } from '../../core/rooms/room';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { LargeWordDirective } from '../room-control/large-word.directive';
import { TemperatureInputService } from '../room-control/temperature-input.service';

/** What the hot water of a classic home is set to. */
@Component({
  selector: 'app-room-details-hot-water-status',
  imports: [LargeWordDirective, TemperatureDisplayComponent],
  template: `
    @if (isAtOffValue()) {
      <p appLargeWord class="set-point set-point--text" i18n="Hot water|">Off</p>
    } @else if (room().temperatureScale) {
      <p class="set-point">
        <span class="b-figure b-figure--xl"><app-temperature-display [temperature]="temperature()" /></span>
      </p>
    } @else {
      <p appLargeWord class="set-point set-point--text" i18n="Hot water|">On</p>
    }
  `,
  styleUrl: './status.css',
})
export class HotWaterStatusComponent {
  private readonly temperatureInput = inject(TemperatureInputService);
  readonly room = input.required<Room>();
  protected readonly temperature = toSignal(this.temperatureInput.temperature$);
  /**
   * False until the first answer, so the template begins with the temperature or On and changes to
   * Off only once the service says so.
   */
  protected readonly isAtOffValue = toSignal(this.temperatureInput.isAtOffValueAsync(), { initialValue: false });
}
