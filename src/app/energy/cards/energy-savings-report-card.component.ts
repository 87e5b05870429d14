import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { formatFigure } from '../../base/format-number';
import { formattedDate } from '../../base/time/format-date';
import { SavingsReportSummary } from '../../core/energy/consumption';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { CardBodyComponent } from '../../ui-kit/lists/card-body.component';
import { CardThumbnailComponent } from '../../ui-kit/lists/card-thumbnail.component';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';

/** What the month has saved, and the way to the savings report. */
@Component({
  selector: 'app-energy-savings-report-card',
  imports: [
    CardBodyComponent,
    CardComponent,
    CardThumbnailComponent,
    CardTitleComponent,
    ExternalLinkDirective,
    SkeletonBoneComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './energy-savings-report-card.component.html',
  styleUrls: ['./card-link.css', './energy-savings-report-card.component.css'],
})
export class EnergySavingsReportCardComponent {
  readonly energySavingsReport = input<SavingsReportSummary | null>();
  readonly isLoading = input(true);
  /** Nothing at all was measured in the month, so a missing figure says nothing about the home's activity. */
  readonly isMonthWithoutData = input(false);

  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly isDark = toSignal(inject(ColorThemeService).isDark$);

  protected readonly plantGraph = computed(() =>
    this.isDark() ? 'assets/images/esr/graphs-plant-dark.svg' : 'assets/images/esr/graphs-plant-light.svg',
  );
  protected readonly month = computed(() => formattedDate(this.energySavingsReport()?.yearMonth, 'MMMM'));
  protected readonly savings = computed(() => {
    const percent = this.energySavingsReport()?.totalSavingsInPercent;
    return percent ? formatFigure(percent, { maximumFractionDigits: 1 }) : undefined;
  });

  protected openEnergySavingsReport(): void {
    void this.stackRouter.pushRouteIfActive([this.paths.energySavingsReportPath()]);
  }
}
