import { Component, OnInit, TemplateRef, inject, viewChild } from '@angular/core';
import { take } from 'rxjs';
import { homeHasSorvoOrFreeFeatures } from '../../core/skills/home-skills';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { AirComfortDetailsComponent } from './air-comfort-details.component';

/** Opens the report. Like the locked tile, its address leads a home without the subscription to the offer. */
@Component({
  selector: 'app-air-comfort-panel-lifecycle',
  imports: [AirComfortDetailsComponent],
  template: `<ng-template #airComfortTemplate><app-air-comfort-details /></ng-template>`,
})
export class AirComfortPanelLifecycleComponent extends PanelLifecycleBase implements OnInit {
  private readonly template = viewChild.required<TemplateRef<unknown>>('airComfortTemplate');
  private readonly isAirComfortAccessible$ = homeHasSorvoOrFreeFeatures();
  private readonly sorvo = inject(PublicSorvoService);
  override panelClasses = ['wide-panel'];

  ngOnInit(): void {
    this.subscriptions['access'] = this.isAirComfortAccessible$.pipe(take(1)).subscribe((isAccessible) => {
      if (isAccessible) this.openOnce(this.template(), 'query');
      else void this.sorvo.gotoAssistRoute(true, false);
    });
  }
}
