import { Component, input } from '@angular/core';
import { Drawing } from './climate-drawing';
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
}
