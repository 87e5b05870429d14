import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';

/** Opens the tariff editor over the home screen, whose banner asks for the tariff. */
@Component({
  selector: 'app-tariff-editor-panel',
  imports: [RouterOutlet],
  template: '<ng-template #panel><router-outlet /></ng-template>',
})
export class TariffEditorPanelComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly panel = viewChild.required<TemplateRef<unknown>>('panel');
  override panelClasses = ['wide-panel'];

  ngAfterViewInit(): void {
    this.openOnce(this.panel(), 'never');
  }
}
