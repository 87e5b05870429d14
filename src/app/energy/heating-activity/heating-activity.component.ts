/*
 * Connects the heating activity panel to the shared service. Streams of the service become
 * signals, and the state of the cards is derived from three of them. The constructor asks for the
 * month segment and then has the service renew its data whenever the renewal times emit. The
 * service is provided in root and outlives the panel, so its data is reset when the panel is
 * destroyed.
 */
import { Component, OnDestroy, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { injectRenewalTimes } from '../../base/time/renewal-times';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import { LoadableBlockComponent } from '../../ui-kit/pages/loadable-block.component';
import { PanelBaseDirective } from '../../ui-kit/panel/panel-base.directive';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { SegmentControlItemComponent } from '../../ui-kit/select/segment-control-item.component';
import { SegmentControlComponent } from '../../ui-kit/select/segment-control.component';
import { HeatingActivityPerRoomComponent } from './cards/heating-activity-per-room.component';
import { HeatingTimeAndTrendComponent } from './cards/heating-time-and-trend.component';
import { HeatingActivityChartComponent } from './chart/heating-activity-chart.component';
import { HeatingActivityService } from './heating-activity.service';

/** How long the heating ran, by day or by month, and for which rooms. */
@Component({
  selector: 'app-heating-activity',
  imports: [
    HeatingActivityChartComponent,
    HeatingActivityPerRoomComponent,
    HeatingTimeAndTrendComponent,
    LoadableBlockComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    SegmentControlComponent,
    SegmentControlItemComponent,
    SkeletonBoneComponent,
  ],
  templateUrl: './heating-activity.component.html',
  styleUrl: './heating-activity.component.css',
})
export class HeatingActivityComponent extends PanelBaseDirective implements OnDestroy {
  protected readonly service = inject(HeatingActivityService);
  override panelTitle = $localize`Heating Activity`;

  /**
   * With requireSync, toSignal throws unless the stream emits during subscription, and in return
   * the signal is never undefined. The service has to keep answering at once for whichever segment
   * is active.
   */
  protected readonly segment = toSignal(this.service.activeSegment$, { requireSync: true });
  protected readonly runningTimes = toSignal(this.service.runningTimes$, { requireSync: true });
  protected readonly summary = toSignal(this.service.summary$, { requireSync: true });
  protected readonly selected = toSignal(this.service.selectedPoint$);
  protected readonly activityByZones = toSignal(this.service.heatingActivityByZones$, { initialValue: null });
  protected readonly isLoading = toSignal(this.service.isLoadingHeatingActivity$, { requireSync: true });
  protected readonly failure = toSignal(this.service.failure$);
  /**
   * Only the failure 'first' takes the cards away. During loading, a summary that is null or has
   * no data gives 'loading', while one with noData false stays 'ready', so figures already in view
   * remain there during a renewal.
   */
  protected readonly cardsState = computed(() => {
    if (this.failure() === 'first') return 'failed';
    return this.isLoading() && this.summary()?.noData !== false ? 'loading' : 'ready';
  });

  constructor() {
    super();
    // Field initializers run right after super(), so the signals above are already subscribed when
    // the segment is cleared and loaded.
    this.service.showSegment('MONTH');
    injectRenewalTimes()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.service.renew());
  }

  ngOnDestroy(): void {
    this.service.resetHeatingActivityComponentData();
  }
}
