import { Component } from '@angular/core';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';

/** The settings tab. Features add their pages to it. */
@Component({
  selector: 'app-settings',
  imports: [PanelBodyComponent, PanelComponent, PanelHeaderComponent],
  template: `
    <kivo-panel level="0">
      <app-panel-header i18n-titleText titleText="Settings" />
      <kivo-panel-body><p i18n>There is nothing to set here yet.</p></kivo-panel-body>
    </kivo-panel>
  `,
  styles: `
    p {
      margin-top: 24px;
      text-align: center;
      color: var(--color-text-secondary);
    }
  `,
})
export class SettingsComponent {}
