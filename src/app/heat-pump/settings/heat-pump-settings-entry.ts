import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { SettingsMenuRow } from '../../core/settings-slots/settings-slots';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';

export function heatPumpSettingsRow(): SettingsMenuRow {
  const stackRouter = inject(StackRouter);
  const path = inject(NavigationHelper).settingsPath('home/heat-pump');
  return {
    id: 'heat-pump',
    label: $localize`Heat pump`,
    icon: 'heat-pump',
    visible: toSignal(inject(HomeFacade).hasHeatPump$),
    open: () => stackRouter.pushOrReplaceAllLargeScreenResponsiveIfActive([path]),
  };
}
