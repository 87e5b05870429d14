import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { DailyEnergyReadingsFacade, MonthlyEnergyReadingsFacade } from './readings.facades';

/** For every screen with readings, so that each visit shows fresh ones. */
export const resetEnergyReadingsStateGuard: CanActivateFn = () => {
  inject(DailyEnergyReadingsFacade).resetEnergyReadings();
  inject(MonthlyEnergyReadingsFacade).resetEnergyReadings();
  return true;
};
