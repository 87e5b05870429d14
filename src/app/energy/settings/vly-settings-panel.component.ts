/*
 * Shows the settings routes in the panel inherited from the base class, and reports the settings
 * as shown to analytics each time the panel is created.
 */
import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { ALWAYS_BACK, OUTLET, SettingsPanelComponent } from '../../ui-kit/panel/settings-panel.component';

@Component({ selector: 'app-vly-settings-panel', imports: [RouterOutlet], providers: [ALWAYS_BACK], template: OUTLET })
export class VlySettingsPanelComponent extends SettingsPanelComponent {
  constructor() {
    super();
    analyticsScope('valtry').shown('settings');
  }
}
