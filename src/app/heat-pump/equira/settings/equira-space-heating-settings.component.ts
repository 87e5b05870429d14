/*
 * Sets whether Equira may shift the space heating and for how many hours at most. Switch and
 * slider both show values from the shared state and save through serverValue. The slider has its
 * own `hours` on top, so that dragging changes the display without sending each step.
 */
import { Component, linkedSignal } from '@angular/core';
import { serverValue } from '../../../base/server-value';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { StepSliderComponent } from '../../../ui-kit/select/step-slider.component';
import { HeatPumpCoolingNotificationComponent } from '../../settings/heat-pump-cooling-notification.component';
import { equiraSignals, heatPumpSignals } from '../equira-signals';

@Component({
  selector: 'app-equira-space-heating-settings',
  imports: [
    HeatPumpCoolingNotificationComponent,
    ListComponent,
    SettingsPageComponent,
    StepSliderComponent,
    SvgSymbolDirective,
    SwitchRowComponent,
  ],
  templateUrl: './equira-space-heating-settings.component.html',
  styleUrl: './equira-space-heating-settings.component.css',
})
export class EquiraSpaceHeatingSettingsComponent {
  protected readonly equira = equiraSignals();
  protected readonly heatPump = heatPumpSignals();
  protected readonly options = ['1', '2', '3', '4', '5', '6'];

  protected readonly loadShifting = serverValue(
    () => !!this.equira.state()?.spaceHeating.loadShiftingEnabled,
    (enabled) => this.equira.service.toggleSpaceHeatingLoadShifting(enabled),
  );
  /**
   * The slider stands at 2 until a state brings the stored limit.
   */
  private readonly limit = serverValue(
    () => this.equira.state()?.spaceHeating.maxLoadShiftingHours ?? 2,
    (hours) => this.equira.service.setSpaceHeatingMaxLoadShiftingHours(hours),
  );
  /** The value under the finger. The limit is saved when the slider is released. */
  protected readonly hours = linkedSignal(this.limit.shown);

  constructor() {
    this.heatPump.load();
  }

  protected async release(hours: number): Promise<void> {
    // Letting go at the limit already shown sends nothing.
    if (hours === this.limit.shown()) return;
    await this.limit.choose(hours);
    // If saving fails, the limit may end where it began, and the linked signal then sees no
    // change. Dragged from 2 to 4, the slider would stay at 4, so it is set back by hand.
    this.hours.set(this.limit.shown());
  }
}
