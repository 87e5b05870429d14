import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { keyedLoader } from '../../base/keyed-loader';
import { formattedDate } from '../../base/time/format-date';
import { HomeFacade } from '../../core/home/home.facade';
import { homeHasSorvoSignal } from '../../core/skills/home-skills';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { injectLeave } from '../../host/navigation/leave';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { FeedbackCardComponent } from '../../support';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { DateSliderComponent } from '../../ui-kit/dates/date-slider.component';
import { LoadableBlockComponent } from '../../ui-kit/pages/loadable-block.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { EsrService } from './esr.service';
import { ReportListComponent } from './report-list.component';
import { TotalSavingsCardComponent } from './total-savings-card.component';

/** How much the home's automation saved in a month that is over, and by which means. */
@Component({
  selector: 'app-energy-savings-report',
  imports: [
    DateSliderComponent,
    ExternalLinkDirective,
    FeedbackCardComponent,
    LoadableBlockComponent,
    ReportListComponent,
    SettingsPageComponent,
    TotalSavingsCardComponent,
  ],
  providers: [EsrService],
  templateUrl: './energy-savings-report.component.html',
  styleUrl: './energy-savings-report.component.css',
})
export class EnergySavingsReportComponent extends PanelLifecycleBase {
  protected readonly esr = inject(EsrService);
  private readonly paths = inject(NavigationHelper);
  private readonly analytics = analyticsScope('esr');
  private readonly leave = injectLeave(() => this.paths.valtryMainPath());

  override panelClasses = ['wide-panel'];
  protected readonly title = $localize`Energy savings`;
  protected readonly showDateSlider = !!this.route.snapshot.data['showDateSlider'];
  protected readonly home = toSignal(inject(HomeFacade).home$);
  protected readonly homeHasAssist = homeHasSorvoSignal();
  protected readonly report = keyedLoader({
    key: () => formattedDate(this.esr.currentMonthEsr(), 'YYYY-MM') || undefined,
    load: (month) => this.esr.getEnergySavingsReport(month),
  });
  protected readonly isLoading = computed(() => this.report.status() !== 'ready');

  constructor() {
    super();
    panelTitle(() => this.title);
  }

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    this.analytics.shown();
  }

  /** A home that is not eligible has no Valtry panel to go back to. */
  protected back(isValtryEligible: boolean): void {
    if (isValtryEligible) this.leave();
    else this.panelStateService.publishPanelCollapseRequest();
  }
}
