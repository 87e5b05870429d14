import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { NavigationExtras, RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';

/** Shows the settings over the home screen. They take the place of the overview, so the panel does not grow. */
@Component({
  selector: 'app-equira-settings-panel',
  imports: [RouterOutlet],
  template: '<ng-template #panel><router-outlet (activate)="page = $event" /></ng-template>',
})
export class EquiraSettingsPanelComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly panel = viewChild.required<TemplateRef<unknown>>('panel');
  protected page?: { canDeactivate?(): boolean };
  override panelClasses = ['wide-panel'];

  ngAfterViewInit(): void {
    this.openOnce(this.panel(), 'never');
  }

  /** Escape and a click beside the panel do not take unsaved input along unasked. */
  override onPanelCollapseRequest(extras?: NavigationExtras): void {
    if (this.page?.canDeactivate?.() ?? true) super.onPanelCollapseRequest(extras);
  }
}
