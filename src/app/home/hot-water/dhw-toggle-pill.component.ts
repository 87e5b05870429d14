import { Component, computed, effect, inject, input, linkedSignal, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { HomeFacade } from '../../core/home/home.facade';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
import { DhwUiState } from '../../core/hot-water/hot-water';
import { KivoIconHolidayModeComponent } from '../../ui-kit/icons/inline/kivo-icon-holiday-mode.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { PILL_MIDDLE } from '../room-control/pill-picture.component';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { EnergySliderToggleComponent, EnergySliderToggleState } from './energy-slider-toggle.component';

type PillContent = 'BOOST' | 'HOLIDAY_MODE' | 'TOGGLE';

const CONTENT: Partial<Record<DhwUiState, PillContent>> = {
  BOOST: 'BOOST',
  HOLIDAY_MODE_ON: 'HOLIDAY_MODE',
  HOLIDAY_MODE_OFF: 'HOLIDAY_MODE',
  OFF: 'TOGGLE',
  SCHEDULE_OFF: 'TOGGLE',
  SCHEDULE_ON: 'TOGGLE',
  AWAY_OFF: 'TOGGLE',
  AWAY_ON: 'TOGGLE',
};

/** Where its picture stands on the way up the pill. */
const UPPER_HALF = 0.82;

/** The switch in the middle of the panel: up for the schedule, down for off. */
@Component({
  selector: 'app-dhw-toggle-pill',
  imports: [EnergySliderToggleComponent, KivoIconHolidayModeComponent, SvgSymbolDirective],
  templateUrl: './dhw-toggle-pill.component.html',
  styleUrls: ['../room-panel/room-pill.component.css', './dhw-toggle-pill.component.css'],
  host: { class: 'is-switcher' },
})
export class DhwTogglePillComponent {
  private readonly homeState = toSignal(inject(HomeFacade).homeState$);
  /** A new record each time: a refusal may come before anybody has noticed that the change is on its way. */
  private readonly change = toSignal(inject(DhwStateService).isLoading$.pipe(map((isRunning) => ({ isRunning }))), {
    initialValue: { isRunning: false },
  });

  readonly uiState = input.required<DhwUiState>();
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that panels use
  readonly onToggleOff = output<boolean>();

  protected readonly content = computed(() => CONTENT[this.uiState()]);
  protected readonly isHeating = computed(() => this.uiState() === 'SCHEDULE_ON' || this.uiState() === 'AWAY_ON');
  protected readonly isAway = computed(
    () => this.uiState().startsWith('AWAY') || this.homeState()?.presence === 'AWAY',
  );
  /** Goes back when the change fails, which the state alone does not tell. */
  protected readonly position = linkedSignal<{ uiState: DhwUiState; isChanging: boolean }, EnergySliderToggleState>({
    source: () => ({ uiState: this.uiState(), isChanging: this.change().isRunning }),
    computation: ({ uiState, isChanging }, previous) => {
      if (isChanging && previous) return previous.value;
      return uiState === 'OFF' ? EnergySliderToggleState.Off : EnergySliderToggleState.On;
    },
  });
  protected readonly isOff = computed(() => this.position() === EnergySliderToggleState.Off);

  constructor() {
    const { position } = inject(TemperatureInputService);
    // The rings of the panel spread from the picture in the pill. When it is off, they start below it.
    effect(() => {
      if (this.content() !== 'TOGGLE') position.set(PILL_MIDDLE);
      else position.set(this.isOff() ? 0 : UPPER_HALF);
    });
  }

  protected onChange(position: EnergySliderToggleState): void {
    this.position.set(position);
    this.onToggleOff.emit(position === EnergySliderToggleState.Off);
  }
}
