/*
 * Derives what the home screen's tile shows from the hot-water state and the theme. The state is
 * read in two ways: condensed chooses the word, while warmth, for which MANUAL_ON is as good as
 * ON, chooses temperature, symbol and colours. The class only reads the state; it neither loads
 * nor changes it.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
import { CondensedDhwUiState, condensedUiState } from '../../core/hot-water/hot-water';
import { RoomWidgetColors } from '../../ui-kit/colors/room-color.service';
import { KivoIconHolidayModeComponent } from '../../ui-kit/icons/inline/kivo-icon-holiday-mode.component';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { DayDatePipe } from '../../ui-kit/temperature/day-date';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import { RoomTileFrameComponent } from '../../ui-kit/tiles/room-tile-frame.component';
import { getDhwWidgetColors, getDhwWidgetIconColor } from './dhw-colors';

const DAY_MS = 86_400_000;

/** The hot water of a Lumo home, on the home screen. */
@Component({
  selector: 'app-dhw-widget',
  imports: [DayDatePipe, KivoIconHolidayModeComponent, RoomTileFrameComponent, TemperatureDisplayComponent],
  templateUrl: './dhw-widget.component.html',
  styles: `
    app-temperature-display {
      font-weight: 600;
    }
    kivo-icon-holiday-mode {
      flex: none;
      font-size: 16px;
    }
  `,
})
export class DhwWidgetComponent {
  protected readonly state = toSignal(inject(DhwStateService).dhwState$);
  /**
   * requireSync makes toSignal throw if isDark$ has no value on subscribing; in return the signal
   * is a plain boolean from the start.
   */
  private readonly isDark = toSignal(inject(ColorThemeService).isDark$, { requireSync: true });
  private readonly labels: Record<CondensedDhwUiState, string> = {
    ON: $localize`:Large word on a tile, four letters at most|:On`,
    OFF: $localize`:Large word on a tile, four letters at most|:Off`,
    BOOST: $localize`Boost`,
  };

  protected readonly condensed = computed(() => condensedUiState(this.state()?.uiState));
  protected readonly label = computed(() => {
    const condensed = this.condensed();
    return condensed && this.labels[condensed];
  });
  /**
   * The prefix covers HOLIDAY_MODE_ON and HOLIDAY_MODE_OFF alike.
   */
  protected readonly isHoliday = computed(() => !!this.state()?.uiState.startsWith('HOLIDAY_MODE'));
  protected readonly isAway = computed(() => !!this.state()?.uiState.startsWith('AWAY'));
  /** A temperature in force warms as much as the schedule does. */
  private readonly warmth = computed(() => (this.state()?.uiState === 'MANUAL_ON' ? 'ON' : this.condensed()));
  protected readonly temperature = computed(() => {
    // MANUAL_ON with a set-point of 50 gives a value of 50. A boost, or a set-point that is
    // missing or 0, gives undefined.
    const value = this.warmth() === 'ON' && this.state()?.setpoint;
    return value ? { value } : undefined;
  });
  protected readonly symbol = computed((): SymbolName => {
    if (this.warmth() === 'BOOST') return 'boost';
    return this.warmth() === 'ON' ? 'hot-water-on' : 'hot-water-off';
  });

  /** Undefined where no water is heated: the tile is a plain card then. */
  protected readonly colors = computed((): RoomWidgetColors | undefined => {
    const warmth = this.warmth();
    if (warmth !== 'ON' && warmth !== 'BOOST') return undefined;
    // The limits matter only together with a set-point. Without constraints both are 0, a range
    // without extent.
    const { min, max } = this.state()?.setpointConstraints ?? { min: 0, max: 0 };
    // "as const" keeps this a tuple, so that it can be spread into the five parameters of both
    // functions.
    const range = [warmth, this.isDark(), this.state()?.setpoint, min, max] as const;
    const { from, to, base } = getDhwWidgetColors(...range);
    const text = getDhwWidgetIconColor(...range);
    return { base, gradient: { from, to }, icon: text, text };
  });

  protected readonly timeFormat = computed(() => {
    const next = this.state()?.nextStateChange;
    // Beyond a day the time alone would be ambiguous: a change in 25 hours gets its weekday, one
    // in exactly 24 hours does not. Without a next change the short format stands.
    return next && new Date(next).getTime() - Date.now() > DAY_MS ? 'LT, ddd' : 'LT';
  });
}
