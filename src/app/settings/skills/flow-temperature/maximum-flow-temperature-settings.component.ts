/*
 * Lets the user pick the maximum flow temperature and sees to it that a pick is sent when the page
 * is left. The value lives in the shared state service, which saves it after a delay; this page
 * asks for the save early, on the way back and on destruction.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { analyticsScope } from '../../../host/analytics/analytics-scope';
import { injectLeave } from '../../../host/navigation/leave';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../../ui-kit/lists/wheel-row.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { TemperatureOrOffPickerComponent } from '../../../ui-kit/pickers/temperature-or-off-picker.component';
import { InFormDirective } from '../../../ui-kit/select/in-form.directive';
import { FlowTemperatureOptimizationStateService } from './flow-temperature-optimization-state.service';

@Component({
  selector: 'app-maximum-flow-temperature-settings',
  imports: [
    FormsModule,
    InFormDirective,
    ListComponent,
    SettingsPageComponent,
    TemperatureOrOffPickerComponent,
    WheelRowComponent,
  ],
  templateUrl: './maximum-flow-temperature-settings.component.html',
})
export class MaximumFlowTemperatureSettingsComponent {
  private readonly leave = injectLeave();
  protected readonly state = inject(FlowTemperatureOptimizationStateService);

  constructor() {
    analyticsScope('maximumFlowTemperatureSettings').shown();
    // After a visit to the overview the settings are usually there, and a second load is spared.
    // Opened directly, the page has to load them itself.
    if (!this.state.loadedAtLeastOnce) this.state.load();
    // A wheel that still turns has stopped the delayed save, and would never start it again.
    inject(DestroyRef).onDestroy(() => void this.state.setMaximumFlowTemperatureIfPending());
  }

  protected async back(): Promise<void> {
    // Leaving waits for the save, but a refused one doesn't hold the user here. The call on
    // destruction then finds nothing pending and sends nothing more.
    await this.state.setMaximumFlowTemperatureIfPending();
    this.leave();
  }
}
