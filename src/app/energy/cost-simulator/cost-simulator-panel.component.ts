/*
 * Hosts the cost simulator's page and gives it its own CostSimulatorService, through which the
 * template reaches the simulation. The class itself only sets the panel's title and leads on to
 * the smart schedule settings.
 */
import { Component, inject } from '@angular/core';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SkeletonListItemComponent } from '../../ui-kit/buttons/skeleton-list-item.component';
import { LoadableBlockComponent } from '../../ui-kit/pages/loadable-block.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { CostSimulatorRoomCardComponent } from './cost-simulator-room-card.component';
import { CostSimulatorSummaryCardComponent } from './cost-simulator-summary-card.component';
import { CostSimulatorService } from './cost-simulator.service';

@Component({
  selector: 'app-cost-simulator-panel',
  imports: [
    ButtonComponent,
    CostSimulatorRoomCardComponent,
    CostSimulatorSummaryCardComponent,
    ExternalLinkDirective,
    LoadableBlockComponent,
    SettingsPageComponent,
    SkeletonListItemComponent,
  ],
  providers: [CostSimulatorService],
  templateUrl: './cost-simulator-panel.component.html',
})
export class CostSimulatorPanelComponent {
  /**
   * Provided by this component, so each opened panel starts with a new instance, which Angular
   * destroys together with the panel.
   */
  protected readonly simulator = inject(CostSimulatorService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly analytics = analyticsScope('valtry');
  protected readonly title = $localize`Simulator`;

  constructor() {
    // The title is passed as a function, so it is read when asked for.
    panelTitle(() => this.title);
  }

  protected goToSmartSchedule(): void {
    // Reported before the navigation starts, so the click is counted whether or not the route is
    // then pushed.
    this.analytics.clicked('simulatorGoToSmartSchedule');
    const path = this.paths.valtryMainSmartScheduleSettingsPath();
    void this.stackRouter.pushRouteIfActive([path], { queryParams: { fullScreen: '1' } });
  }
}
