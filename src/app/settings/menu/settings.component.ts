import { Component } from '@angular/core';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { SingleViewComponent } from '../../ui-kit/panel/single-view.component';

/** The settings tab. Features add their pages to it. */
@Component({
  selector: 'app-settings',
  imports: [PanelBodyComponent, PanelComponent, PanelHeaderComponent, SingleViewComponent, SvgSymbolDirective],
  template: `
    <kivo-single-view>
      <kivo-panel level="0">
        <app-panel-header i18n-titleText titleText="Settings" />
        <kivo-panel-body>
          <div class="empty">
            <span class="icon-in-rings" aria-hidden="true"><svg appSvgSymbol="nav-bar-settings"></svg></span>
            <p i18n>There is nothing to set here yet.</p>
          </div>
        </kivo-panel-body>
      </kivo-panel>
    </kivo-single-view>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    .empty {
      display: grid;
      gap: 12px;
      justify-items: center;
      margin: auto;
      padding-bottom: 10vh;
      color: var(--color-text-secondary);
    }
    svg {
      color: var(--color-text-primary);
    }
  `,
})
export class SettingsComponent {}
