import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeTile } from '../../core/home-slots/home-slots';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { PublicDomesticHotWaterApiService } from './public-domestic-hot-water-api.service';

export function domesticHotWater(): HomeTile {
  const stackRouter = inject(StackRouter);
  const path = inject(NavigationHelper).domesticHotWaterPath();
  return {
    id: 'domestic-hot-water',
    visible: toSignal(inject(PublicDomesticHotWaterApiService).checkAvailability(), { initialValue: false }),
    load: async () => (await import('./dhw-widget.component')).DhwWidgetComponent,
    open: () => void stackRouter.pushRouteIfActive([path], { queryParams: { animate: true } }),
  };
}
