export { resetEnergyReadingsStateGuard } from './readings/data/reset-energy-readings-state.guard';
export { followMonthlyReadings } from './readings/views/follow-monthly-readings';
export { MonthlyEnergyReadingsViewComponent } from './readings/views/monthly-energy-readings-view.component';
