/*
 * Collects the pages of the features and hands them out by the place where they are mounted.
 * `featurePages` imports this table on demand and passes the result of `routesAt` to the router as
 * children. Some features receive routes of others as arguments here, which spares them an import
 * of each other.
 */
import { Routes } from '@angular/router';
import { lazy } from '../base/lazy';
import { registrationRoutes } from '../installation/registration/registration.routes';
import { frimInstallationRoutes } from '../installation/wizards/air-conditioning/frim-installation.routes';
import { careRoutes } from '../care/care.routes';
import { instructionRoutes } from '../installation/instructions/instructions.routes';
import { tendraRoutes } from '../care/tendra/tendra.routes';
import { boilerRoutes } from '../installation/instructions/boiler/boiler.routes';
import { FeatureRoutes } from '../core/features/feature-routes';
import { equiraRoutes } from '../heat-pump/equira/equira.routes';
import { heatPumpRoutes } from '../heat-pump/heat-pump.routes';
import { FeatureElectricityTariffRoutes } from '../tariffs/editor/tariff-editor.routes';
import { tariffRoutes } from '../tariffs/tariffs.routes';
import { valtrySettingsMounts } from '../energy/settings/valtry-settings-mounts.routes';
import { energyRoutes } from '../energy/energy.routes';
import { scheduleRoutes } from '../schedules/schedules.routes';
import { presenceRoutes } from '../presence/presence.routes';
import { settingsPages } from '../settings/settings.routes';
import { subscriptionRoutes } from '../subscriptions/subscriptions.routes';
import { supportRoutes } from '../support/support.routes';

/**
 * The order counts: where two features have a matching path at the same place, the router tries
 * the upper one first. The arguments wrapped in `lazy` hold back their import until they are
 * called, whereas `FeatureElectricityTariffRoutes` is loaded together with this table.
 */
const FEATURES: FeatureRoutes[] = [
  // One line for each file of routes.
  scheduleRoutes,
  presenceRoutes,
  registrationRoutes(lazy(async () => (await import('./wizard-steps.routes')).wizardSteps)),
  instructionRoutes,
  frimInstallationRoutes,
  settingsPages,
  subscriptionRoutes,
  supportRoutes,
  heatPumpRoutes,
  equiraRoutes(FeatureElectricityTariffRoutes),
  tariffRoutes,
  valtrySettingsMounts({
    reminder: lazy(async () => (await import('../settings/notifications/notifications.routes')).valtryReminderRoutes),
    schedules: lazy(async () => (await import('../schedules/room-schedule.routes')).smartScheduleSettingsRoutes),
  }),
  energyRoutes,
  tendraRoutes(
    lazy(async () => (await import('../heat-pump/settings/heat-pump-settings.routes')).FeatureHeatPumpSettingsRoutes),
  ),
  boilerRoutes,
  careRoutes,
];

/**
 * A feature with nothing at the place adds no routes; if none has any, the result is an empty
 * list.
 */
export const routesAt = (place: keyof FeatureRoutes): Routes => FEATURES.flatMap((routes) => routes[place] ?? []);
