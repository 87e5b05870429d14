import { Component, computed, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { animationFrames, delay, map, take } from 'rxjs';
import { Drawing, acAreas, callForHeatAreas, humidityLine } from './climate-drawing';
import { iconAddress } from './climate-formats';
import { Plot } from './climate-scales';

/** What stands still while the crosshair moves. It is a component of its own so that a move does not check it. */
@Component({
  selector: 'app-climate-report-layers',
  templateUrl: './climate-report-layers.component.html',
  styleUrls: ['./climate-report-layers.component.css', './stripe-colors.css'],
})
export class ClimateReportLayersComponent {
  readonly plot = input.required<Plot>();
  readonly drawing = input.required<Drawing>();
  readonly showHeatRequest = input<boolean>();
  readonly showAcPower = input<boolean>();
  readonly showHumidity = input<boolean>();
  readonly showSun = input<boolean>();
  readonly showHotWater = input<boolean>();
  /** The index of the stripe under the crosshair. */
  readonly highlighted = input<number>();

  protected readonly icon = iconAddress;
  /** The pictures and the weather cost as much as the lines, so they wait until the first frame is on the screen. */
  protected readonly isPastFirstFrame = toSignal(
    animationFrames().pipe(
      take(1),
      delay(0),
      map(() => true),
    ),
  );
  protected readonly acAreas = computed(() => acAreas(this.plot()));
  protected readonly callForHeatAreas = computed(() => callForHeatAreas(this.plot()));
  /** The line stays once it was shown, so that its clip can close over it. */
  private readonly hasHumidityLine = linkedSignal<boolean | undefined, boolean>({
    source: this.showHumidity,
    computation: (isOn, before) => !!isOn || !!before?.value,
  });
  protected readonly humidityLine = computed(() => (this.hasHumidityLine() ? humidityLine(this.plot()) : null));
}
