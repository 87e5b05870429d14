import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';

/** Shows the settings over the home screen. They take the place of the overview, so the panel does not grow. */
@Component({
  selector: 'app-equira-settings-panel',
  imports: [RouterOutlet],
  template: '<ng-template #panel><router-outlet /></ng-template>',
})
export class EquiraSettingsPanelComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly panel = viewChild.required<TemplateRef<unknown>>('panel');
  override panelClasses = ['wide-panel'];

  ngAfterViewInit(): void {
    this.openOnce(this.panel(), 'never');
  }
}
