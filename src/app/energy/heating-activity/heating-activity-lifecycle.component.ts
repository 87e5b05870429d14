import { AfterViewInit, Component, TemplateRef, inject, viewChild } from '@angular/core';
import { injectLeave } from '../../host/navigation/leave';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { HeatingActivityComponent } from './heating-activity.component';

/** The panel takes the place of the Tendra page, so it neither grows out of a tile nor collapses into one. */
@Component({
  selector: 'app-heating-activity-lifecycle',
  imports: [HeatingActivityComponent],
  template: '<ng-template #panel><app-heating-activity /></ng-template>',
})
export class HeatingActivityLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly paths = inject(NavigationHelper);
  private readonly panel = viewChild.required<TemplateRef<unknown>>('panel');
  private readonly leave = injectLeave(() => this.paths.tendraPath());
  override panelClasses = ['wide-panel'];

  ngAfterViewInit(): void {
    this.openOnce(this.panel(), 'never');
  }

  override onPanelCollapseRequest(): void {
    this.leave();
  }
}
