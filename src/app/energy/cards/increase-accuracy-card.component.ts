import { Component, inject } from '@angular/core';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { CardBodyComponent } from '../../ui-kit/lists/card-body.component';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';

@Component({
  selector: 'app-increase-accuracy-card',
  imports: [CardBodyComponent, CardComponent, CardTitleComponent],
  template: `
    <app-card isClickable [showShadow]="false" (clicked)="openValtrySettings()">
      <app-card-title i18n>Increase accuracy</app-card-title>
      <app-card-body i18n>
        By adding your previous consumption data and your energy tariff you will get more accurate estimations!
        <b class="link">Add now</b>
      </app-card-body>
    </app-card>
  `,
  styleUrl: './card-link.css',
})
export class IncreaseAccuracyCardComponent {
  private readonly analytics = analyticsScope('valtrySettings');
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);

  protected openValtrySettings(): void {
    this.analytics.clicked();
    void this.stackRouter.pushRouteIfActive([this.paths.valtryMainSettingsPath()]);
  }
}
