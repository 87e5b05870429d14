export { HeatPumpEfficiencyCardComponent } from './cards/heat-pump-efficiency-card.component';
export { HeatPumpStateCardComponent } from './cards/heat-pump-state-card.component';
export { FeatureHeatPumpSettingsRoutes } from './settings/heat-pump-settings.routes';
