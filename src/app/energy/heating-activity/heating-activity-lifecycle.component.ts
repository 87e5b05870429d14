import { Component, inject } from '@angular/core';
import { injectLeave } from '../../host/navigation/leave';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { HeatingActivityComponent } from './heating-activity.component';

/** The panel takes the place of the Tendra page, so it neither grows out of a tile nor collapses into one. */
@Component({
  selector: 'app-heating-activity-lifecycle',
  imports: [HeatingActivityComponent],
  template: '<ng-template><app-heating-activity /></ng-template>',
})
export class HeatingActivityLifecycleComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';
  private readonly paths = inject(NavigationHelper);
  private readonly leave = injectLeave(() => this.paths.tendraPath());
  override panelClasses = ['wide-panel'];

  override onPanelCollapseRequest(): void {
    this.leave();
  }
}
