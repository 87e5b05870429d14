import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { exactDecimals, formatFigure } from '../../base/format-number';
import { keyedLoader } from '../../base/keyed-loader';
import { formatNow } from '../../base/time/format-date';
import { isNumber } from '../../base/values';
import { ValtryDataApiService } from '../../core/energy/valtry-data-api.service';
import { whenNotFound } from '../../core/http/has-status';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageSubtitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';
import { LoadableBlockComponent } from '../../ui-kit/pages/loadable-block.component';
import { HeatPumpSettingsService } from '../settings/heat-pump-settings.service';

/** The coefficients of performance of a month. What has not run in it has none. */
interface HeatPumpEfficiency {
  heatingCop?: number | null;
  hotWaterCop?: number | null;
}

/** Hot water needs a higher temperature than rooms do, so less is expected of it. */
const LOW_HEATING_COP = 3;
const LOW_HOT_WATER_COP = 2;

const isBelow = (cop: number | null | undefined, limit: number): boolean => isNumber(cop) && cop < limit;

/** How much heat the heat pump makes of its electricity this month, with advice where that is little. */
@Component({
  selector: 'app-heat-pump-efficiency-card',
  imports: [
    CardComponent,
    CardTitleComponent,
    LoadableBlockComponent,
    NotificationMessageButtonTextComponent,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    SkeletonBoneComponent,
  ],
  templateUrl: './heat-pump-efficiency-card.component.html',
  styleUrl: './heat-pump-efficiency-card.component.css',
})
export class HeatPumpEfficiencyCardComponent {
  private readonly api = inject(ValtryDataApiService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly settings = toSignal(inject(HeatPumpSettingsService).settings$);

  protected readonly warning = NotificationMessageType.Warning;
  protected readonly efficiency = keyedLoader({
    key: () => formatNow('YYYY-MM'),
    load: (month) => this.api.getHeatPumpEfficiency<HeatPumpEfficiency>(month).pipe(whenNotFound(null)),
  });
  protected readonly isHeatingLow = computed(() => isBelow(this.efficiency.value()?.heatingCop, LOW_HEATING_COP));
  protected readonly isHotWaterLow = computed(() => isBelow(this.efficiency.value()?.hotWaterCop, LOW_HOT_WATER_COP));
  protected readonly offersOptimization = computed(
    () => this.isHeatingLow() && !!this.settings()?.heatingCurve.available,
  );

  protected coefficient(cop: number | null | undefined): string {
    return isNumber(cop) ? formatFigure(cop, exactDecimals(1)) : '--';
  }

  protected goToHeatingOptimization(): void {
    void this.stackRouter.pushRouteIfActive([this.paths.tendraHeatPumpSettingOptimizationPath()]);
  }
}
