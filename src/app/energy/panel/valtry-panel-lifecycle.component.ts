import { Component, OnInit, inject } from '@angular/core';
import { now } from '../../base/time/date-time';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { ValtryDateSelectionService } from '../data/valtry-date-selection.service';
import { ValtryPanelComponent } from './valtry-panel.component';

@Component({
  selector: 'app-valtry-panel-lifecycle',
  imports: [ValtryPanelComponent],
  template: `<ng-template><app-valtry-panel /></ng-template>`,
})
export class ValtryPanelLifecycleComponent extends PanelLifecycleBase implements OnInit {
  private readonly selection = inject(ValtryDateSelectionService);
  override panelClasses = ['wide-panel'];

  ngOnInit(): void {
    // The panel opens on the running month. Only on the way back from one of its pages does it keep the chosen one.
    const navigation = this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation();
    if (!String(navigation?.previousNavigation?.finalUrl).includes('/home/valtry/'))
      this.selection.currentMonth.set(now());
  }
}
