import { inject } from '@angular/core';
import { CanActivateFn, Routes } from '@angular/router';
import { WEEKDAYS } from '../../base/time/day-time-helpers';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { pathAbove } from '../../host/navigation/redirect';
import { ElectricityTariffComponent } from './electricity-tariff.component';
import { ElectricityTariffService } from './electricity-tariff.service';
import { PriceBlockEditorComponent } from './price-block-editor.component';

/** A block belongs to the week that is being edited. After a reload there is none, and the page of the tariff opens. */
const hasEditedWeekGuard: CanActivateFn = (route) => {
  const isEditing = inject(ElectricityTariffService).editedTariff()?.type === 'STATIC_TIME_OF_USE';
  if (isEditing && WEEKDAYS.includes(route.params['day'])) return true;
  return inject(StackRouter).popInsideGuardAndRedirect([pathAbove(route, 3)]);
};

/** The next visit begins at the top, also when this one ends in the block editor. */
const forgetEditedDay = (): boolean => {
  inject(ElectricityTariffService).setEditedDayAndBlock();
  return true;
};

export const tariffEditorPages: Routes = [
  {
    path: '',
    canDeactivate: [forgetEditedDay],
    children: [
      { path: '', pathMatch: 'full', component: ElectricityTariffComponent },
      { path: 'edit/:day/:index', canActivate: [hasEditedWeekGuard], component: PriceBlockEditorComponent },
    ],
  },
];
