/*
 * Chooses what the middle of the relay panel shows and turns moves of its switch into an event.
 * uiState decides between switch and picture, while the position of the switch follows the draft's
 * isOff, so it stays where the user has put it before the home answers. That position, or the
 * middle in place of a switch, also goes into the TemperatureInputService that the panel provides.
 */
import { Component, computed, effect, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { DhwUiState } from '../../core/hot-water/hot-water';
import { KivoIconHolidayModeComponent } from '../../ui-kit/icons/inline/kivo-icon-holiday-mode.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { PILL_MIDDLE } from '../room-control/pill-picture.component';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { DhwDraft } from './dhw-draft';
import { EnergySliderToggleComponent, EnergySliderToggleState } from './energy-slider-toggle.component';

type PillContent = 'BOOST' | 'HOLIDAY_MODE' | 'TOGGLE';

/**
 * NONE and MANUAL_ON have no entry: content() is undefined for them, and the rings start from the
 * middle.
 */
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
  protected readonly isOff = inject(DhwDraft).isOff;

  readonly uiState = input.required<DhwUiState>();
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that panels use
  readonly onToggleOff = output<boolean>();

  protected readonly content = computed(() => CONTENT[this.uiState()]);
  protected readonly isHeating = computed(() => this.uiState() === 'SCHEDULE_ON' || this.uiState() === 'AWAY_ON');
  /**
   * The presence of the home counts as well: with presence AWAY, even SCHEDULE_ON is shown as
   * away. Until the home is loaded, uiState alone decides.
   */
  protected readonly isAway = computed(
    () => this.uiState().startsWith('AWAY') || this.homeState()?.presence === 'AWAY',
  );
  /**
   * Only OFF puts the switch down. SCHEDULE_OFF leaves it up, although no water is heated at the
   * moment.
   */
  protected readonly position = computed(() =>
    this.isOff() ? EnergySliderToggleState.Off : EnergySliderToggleState.On,
  );

  constructor() {
    const { position } = inject(TemperatureInputService);
    // The rings of the panel spread from the picture in the pill.
    effect(() => position.set(this.content() === 'TOGGLE' ? this.position() : PILL_MIDDLE));
  }

  protected onChange(position: EnergySliderToggleState): void {
    // True means off, the same sense in which DhwDraft.toggle takes its argument.
    this.onToggleOff.emit(position === EnergySliderToggleState.Off);
  }
}
