/*
 * Shows one reading of the climate chart as a time above a coloured box, purely from its inputs:
 * it holds no state and emits nothing. The time appears in both cases, and `hasNoData` then
 * chooses between a single offline row and the measured values. Within the values, the heat
 * request icon and the setting are left out when the reading has none. The colours come from
 * custom properties inherited from outside, and only `--line` has a fallback.
 */
import { Component, input } from '@angular/core';
import { iconAddress } from './climate-formats';
import { Reading } from './climate-reading';

/** The values at the crosshair, on the colour of the stripe there, which the chart hands in as `--highlighted`. */
@Component({
  selector: 'app-climate-report-tooltip',
  template: `
    @let values = reading();
    <div class="time">{{ values.timeText }}</div>
    <div class="box">
      @if (hasNoData()) {
        <div class="row no-data">
          <svg><use [attr.href]="icon('offline')" /></svg>
          <span i18n>Offline</span>
        </div>
      } @else {
        <div class="row temperature">
          {{ values.temperatureText }}
          @if (values.callForHeatIcon; as name) {
            <svg><use [attr.href]="icon(name)" /></svg>
          }
        </div>
        <div class="row">
          <div class="value">
            <svg><use [attr.href]="icon('humidity')" /></svg>
            {{ values.humidityText }}
          </div>
          @if (values.setting; as setting) {
            <div class="value">
              <svg><use [attr.href]="icon(setting.icon)" /></svg>
              {{ setting.text }}
            </div>
          }
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      width: 146px;
      font: 500 17px/22px var(--kvd-font);
      white-space: nowrap;
    }
    .time {
      width: fit-content;
      margin: auto;
      padding: 0 6px;
      font-size: 13px;
      color: var(--color-text-secondary);
      background: var(--ground);
    }
    .box {
      padding: 8px;
      border-radius: var(--kvd-radius-m);
      color: var(--on-stripe);
      background: var(--highlighted);
      box-shadow:
        inset 0 0 0 1px var(--line, transparent),
        var(--kvd-shadow-float);
    }
    .row,
    .value {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    .row {
      flex-wrap: wrap;
    }
    svg {
      flex: none;
      width: 16px;
      height: 16px;
      margin-right: 1px;
    }
    .temperature {
      padding: 0 2px 2px;
      font-size: 24px;
      line-height: 28px;
    }
    .no-data {
      justify-content: center;
      gap: 6px;
      padding: 8px 0;
    }
    .temperature svg,
    .no-data svg {
      width: 24px;
      height: 24px;
    }
  `,
})
export class ClimateReportTooltipComponent {
  /**
   * Must be bound even when `hasNoData` is set, because the time is read from it in both cases.
   * Angular throws when a required input is read before it has a value.
   */
  readonly reading = input.required<Reading>();
  /** Set when nothing was measured all day. */
  readonly hasNoData = input(false);

  /**
   * A template reaches only members of its class, so the imported function needs this field to be
   * callable there.
   */
  protected readonly icon = iconAddress;
}
