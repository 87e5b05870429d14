import { Component, inject } from '@angular/core';
import { take } from 'rxjs';
import { homeHasSorvoOrFreeFeatures } from '../../core/skills/home-skills';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { AirComfortDetailsComponent } from './air-comfort-details.component';

/** Opens the report. Like the locked tile, its address leads a home without the subscription to the offer. */
@Component({
  selector: 'app-air-comfort-panel-lifecycle',
  imports: [AirComfortDetailsComponent],
  template: `<ng-template><app-air-comfort-details /></ng-template>`,
})
export class AirComfortPanelLifecycleComponent extends PanelLifecycleBase {
  private readonly isAirComfortAccessible$ = homeHasSorvoOrFreeFeatures();
  private readonly sorvo = inject(PublicSorvoService);
  override panelClasses = ['wide-panel'];

  override ngAfterViewInit(): void {
    this.subscriptions['access'] = this.isAirComfortAccessible$.pipe(take(1)).subscribe((isAccessible) => {
      if (isAccessible) this.openOnce();
      else void this.sorvo.gotoAssistRoute(true, false);
    });
  }
}
