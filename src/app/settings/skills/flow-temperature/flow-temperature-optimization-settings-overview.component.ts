/*
 * Backs the overview page for the flow temperature. It combines the shared state service, which
 * knows the maximum and the adaptation, with the skills facade, which knows the subscription.
 * Opening the page reports it to analytics and loads both sources. A toggle goes to the state
 * service, while the maximum is picked on a page of its own.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { AssistBrand, assistBrand } from '../../../core/skills/assist-brand';
import { PublicSorvoService } from '../../../core/skills/public-sorvo.service';
import { SkillsFacade } from '../../../core/skills/skills.facade';
import { analyticsScope } from '../../../host/analytics/analytics-scope';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import {
  SorvoFeaturePlaceholderComponent,
  VelinoFeaturePlaceholderComponent,
  reloadSkillsAfterPaywall,
} from '../../../subscriptions';
import { FeedbackCardComponent } from '../../../support';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { SkillPageComponent } from '../../../ui-kit/pages/skill-page.component';
import { degrees } from '../degrees';
import { FlowTemperatureOptimizationStateService } from './flow-temperature-optimization-state.service';

@Component({
  selector: 'app-flow-temperature-optimization-settings-overview',
  imports: [
    ExternalLinkDirective,
    FeedbackCardComponent,
    InfoBoxComponent,
    ListComponent,
    ListItemComponent,
    NgTemplateOutlet,
    SkillPageComponent,
    SorvoFeaturePlaceholderComponent,
    SwitchRowComponent,
    VelinoFeaturePlaceholderComponent,
  ],
  templateUrl: './flow-temperature-optimization-settings-overview.component.html',
  styles: `
    [item-data] {
      white-space: nowrap;
    }
    app-info-box {
      margin: 0;
    }
  `,
})
export class FlowTemperatureOptimizationSettingsOverviewComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  private readonly sorvo = inject(PublicSorvoService);
  private readonly skills = inject(SkillsFacade);
  private readonly analytics = analyticsScope('maximumFlowTemperatureSettingsOverview');
  private readonly areSkillsLoading = toSignal(this.skills.loading$);

  protected readonly state = inject(FlowTemperatureOptimizationStateService);
  protected readonly brand = assistBrand();
  protected readonly hasSorvo = toSignal(this.skills.hasSorvo$);
  protected readonly skillsFailed = toSignal(this.skills.loadingFailed$);
  /** A subscriber must not see the offer while the subscription is being looked up. */
  protected readonly isLoading = computed(
    () => this.state.isLoading() || (!!this.areSkillsLoading() && !this.hasSorvo()),
  );
  /**
   * Null covers both the choice of no maximum and settings that name none.
   */
  protected readonly hasMaximum = computed(() => this.state.maximum() !== null);
  /**
   * Without a maximum the adaptation counts as off here, even if the stored flag is on.
   */
  protected readonly isAdapting = computed(() => this.hasMaximum() && this.state.isAdapting());
  /**
   * The maximum that the weather calls for, as text: 55 becomes "55°". Undefined while the
   * adaptation is off or the settings carry no such number. It asks the flag of the state service
   * and not the `isAdapting` above, so `hasMaximum` plays no part in it.
   */
  protected readonly adjustedMaximum = computed(() => {
    const adjusted = this.state.settings()?.autoAdaptation?.maxFlowTemperature;
    return this.state.isAdapting() && adjusted ? degrees(adjusted) : undefined;
  });

  constructor() {
    this.analytics.shown();
    this.load();
    reloadSkillsAfterPaywall();
  }

  /**
   * Asks both sources anew. They fail separately: the skills through `skillsFailed`, the settings
   * through `state.loadFailed`.
   */
  protected load(): void {
    this.skills.load();
    this.state.load();
  }

  /**
   * Relative to the current route, so it works under both paths at which the settings routes offer
   * this page.
   */
  protected openMaximum(): void {
    void this.stackRouter.pushRouteIfActive(['max-flow-temperature'], { relativeTo: this.route });
  }

  /**
   * The toggle comes first because the event is named after the state that `isAdapting` then
   * shows. With the lines swapped, switching on would be reported as 'disabled'. The event doesn't
   * wait for the server, so a change that is refused later has been counted too.
   */
  protected toggleAutoAdaptation(): void {
    this.state.toggleAutoAdaptation();
    this.analytics.clicked(this.state.isAdapting() ? 'enabled' : 'disabled', { event_label: 'toggle' });
  }

  /**
   * Velino reaches its settings through the sorvo service, while another brand brings the path of
   * its page in `settingsPath`. The click is reported before either navigation starts.
   */
  protected subscribe({ type, settingsPath }: AssistBrand): void {
    this.analytics.clicked('subscribe');
    if (type === 'velino') void this.sorvo.pushVelinoSettingsRoute();
    else void this.stackRouter.pushOrReplaceAllLargeScreenResponsiveIfActive([settingsPath]);
  }
}
