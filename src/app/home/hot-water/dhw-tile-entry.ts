/*
 * Describes the hot-water tile to the home screen; it has to be called where inject() is allowed,
 * because it injects two services.
 */
import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeTile } from '../../core/home-slots/home-slots';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { opensPanel } from '../../host/navigation/opens-panel';
import { PublicDomesticHotWaterApiService } from './public-domestic-hot-water-api.service';

export function domesticHotWater(): HomeTile {
  return {
    id: 'domestic-hot-water',
    visible: toSignal(inject(PublicDomesticHotWaterApiService).checkAvailability()),
    // The dynamic import fetches the widget's code only once load is called.
    load: async () => (await import('./dhw-widget.component')).DhwWidgetComponent,
    open: opensPanel(inject(NavigationHelper).domesticHotWaterPath),
  };
}
