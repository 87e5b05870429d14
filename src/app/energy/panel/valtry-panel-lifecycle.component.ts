import { Component, OnInit, TemplateRef, inject, viewChild } from '@angular/core';
import { now } from '../../base/time/date-time';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { ValtryDateSelectionService } from '../data/valtry-date-selection.service';
import { ValtryPanelComponent } from './valtry-panel.component';

@Component({
  selector: 'app-valtry-panel-lifecycle',
  imports: [ValtryPanelComponent],
  template: `<ng-template #panel><app-valtry-panel /></ng-template>`,
})
export class ValtryPanelLifecycleComponent extends PanelLifecycleBase implements OnInit {
  private readonly template = viewChild.required<TemplateRef<unknown>>('panel');
  private readonly selection = inject(ValtryDateSelectionService);
  override panelClasses = ['wide-panel'];

  ngOnInit(): void {
    // From the home screen the panel opens on the running month; back from one of its pages it keeps the chosen one.
    if (this.route.snapshot.queryParams['animate']) this.selection.currentMonth.set(now());
    this.openOnce(this.template(), 'query');
  }
}
