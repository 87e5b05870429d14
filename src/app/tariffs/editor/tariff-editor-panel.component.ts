import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { OUTLET, SettingsPanelComponent } from '../../ui-kit/panel/settings-panel.component';

/** Opens the tariff editor over the home screen, whose banner asks for the tariff. */
@Component({ selector: 'app-tariff-editor-panel', imports: [RouterOutlet], template: OUTLET })
export class TariffEditorPanelComponent extends SettingsPanelComponent {
  override readonly animateOnOpen = 'never';
}
