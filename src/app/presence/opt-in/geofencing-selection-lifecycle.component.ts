import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';

@Component({
  selector: 'app-geofencing-selection-lifecycle',
  imports: [RouterOutlet],
  template: `<ng-template #selectionTemplate><router-outlet /></ng-template>`,
})
export class GeofencingSelectionLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly template = viewChild.required<TemplateRef<unknown>>('selectionTemplate');
  override closeOnBackdropClick = false;
  override closeOnEsc = false;

  ngAfterViewInit(): void {
    this.openOnce(this.template(), 'never');
  }
}
