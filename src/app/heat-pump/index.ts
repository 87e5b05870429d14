export { HeatPumpEfficiencyCardComponent } from './cards/heat-pump-efficiency-card.component';
export { HeatPumpStateCardComponent } from './cards/heat-pump-state-card.component';
