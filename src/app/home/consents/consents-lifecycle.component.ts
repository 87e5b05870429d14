import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';

/** The panel of the consent pages. Only an answer closes it. */
@Component({
  selector: 'app-consents-lifecycle',
  imports: [RouterOutlet],
  template: `<ng-template #panel><router-outlet /></ng-template>`,
})
export class ConsentsLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly panel = viewChild.required<TemplateRef<unknown>>('panel');

  override closeOnBackdropClick = false;
  override closeOnEsc = false;

  ngAfterViewInit(): void {
    this.openOnce(this.panel(), 'never');
  }
}
