/*
 * Chooses the line below the heating pill and supplies its texts. The function heatingLine ranks
 * the possible reasons by the UI state and the heating details, and the component recomputes the
 * choice whenever one of these inputs changes. The remaining time comes as a stream from the
 * termination service, apart from that choice.
 */
import { AsyncPipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { HeatPumpHeatingDetails, isNevariaSync } from '../../../core/heat-pump/heat-pump';
import { HeatingUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { ManualControlDurationComponent, TerminationTimeService } from '../../../home';
import { IconButtonComponent } from '../../../ui-kit/buttons/icon-button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { DayDatePipe, unbroken } from '../../../ui-kit/temperature/day-date';
import { HeatPumpNextChangeComponent, nextBlockValue } from '../heat-pump-next-change.component';

type Line = 'MANUAL' | 'OFF' | 'ROOM_GUIDED' | 'ENERGY_SAVING' | 'SCHEDULE';

/**
 * The first condition that holds wins, so the order is the ranking. Undefined means that no line
 * fits.
 */
export function heatingLine(uiState: HeatingUiState, heating: HeatPumpHeatingDetails): Line | undefined {
  if (uiState === 'OFFLINE' || uiState === 'COOLING') return undefined;
  if (uiState === 'OFF') return 'OFF';
  // Manual control counts only while the heating is ACTIVE, and there it goes before the room
  // guided mode. With OFF the line above has already answered, even if a termination is set.
  if (uiState === 'ACTIVE' && heating.manualControlTermination) return 'MANUAL';
  if (heating.roomGuidedModeActive) return 'ROOM_GUIDED';
  // Load shifting is named only in STANDBY. An ACTIVE heating with a load shifting termination
  // still gives 'SCHEDULE'.
  return uiState === 'STANDBY' && heating.loadShiftingTermination ? 'ENERGY_SAVING' : 'SCHEDULE';
}

/** One line below the pill: who sets the heating, and until when. */
@Component({
  selector: 'app-heat-pump-heating-next-change',
  imports: [
    AsyncPipe,
    DayDatePipe,
    HeatPumpNextChangeComponent,
    IconButtonComponent,
    ManualControlDurationComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './heating-next-change.component.html',
  styleUrl: '../panel-line.css',
})
export class HeatPumpHeatingNextChangeComponent {
  readonly uiState = input.required<HeatingUiState>();
  readonly heatingDetails = input.required<HeatPumpHeatingDetails>();
  readonly nextTimeBlockStart = input<string | null>();
  readonly openDurationOverlay = output();

  protected readonly unbroken = unbroken;
  /**
   * The service is not provided here, so it resolves to the instance of the panel above, which
   * HeatPumpHeatingComponent provides.
   */
  protected readonly countdown$ = inject(TerminationTimeService).termination$;
  protected readonly line = computed(() => heatingLine(this.uiState(), this.heatingDetails()));
  protected readonly isNevariaSync = computed(() => isNevariaSync(this.heatingDetails()));
  /**
   * Inside the arrow function the bare name means the imported function, not this field, so the
   * signal does not call itself.
   */
  protected readonly nextBlockValue = computed(() => nextBlockValue(this.heatingDetails().nextBlockSetpoint));

  protected remaining(time: string): string {
    // The name between the colons labels the placeholder for translators, who can move it within
    // the sentence.
    return $localize`${time}:time: remaining`;
  }
}
