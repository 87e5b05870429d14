/*
 * Mounts the simulated backends on one Fastify server. Base paths are read from the page
 * configuration, most groups of routes are registered through an Api made for such a path, and the
 * last calls hand the server itself to functions that take it directly. Nothing is returned: the
 * effect is what gets registered on the app passed in.
 */
import type { FastifyInstance } from 'fastify';
import { catalogueEndpoint } from '../graphql/catalogue.ts';
import { registrationEndpoint } from '../graphql/registration.ts';
import { Api, memberOf } from '../http/api.ts';
import { configuration } from '../page/configuration.ts';
import { acInstallations } from './ac-installations.ts';
import { account } from './account.ts';
import { roomMessages } from './air-comfort.ts';
import { care } from './care.ts';
import { dayReport } from './day-report.ts';
import { devices, singleDevices } from './devices.ts';
import { energyRecords } from './energy-records.ts';
import { energy, energyStatus } from './energy.ts';
import { energyReadings } from './energy-readings.ts';
import { equira } from './equira.ts';
import { heatPump } from './heat-pump.ts';
import { home } from './home.ts';
import { hotWater } from './hot-water.ts';
import { instructionPictures } from './instruction-steps/pictures.ts';
import { instructions } from './instructions.ts';
import { lumoDevices } from './lumo-devices.ts';
import { lumoRooms } from './lumo-rooms.ts';
import { lumoSettings } from './lumo-settings.ts';
import { outsideServices } from './outside.ts';
import { people } from './people.ts';
import { roomSettings } from './room-settings.ts';
import { energyBanners, savings } from './savings.ts';
import { schedules } from './schedules.ts';
import { skills } from './skills.ts';
import { tariffLinking } from './tariff-linking.ts';
import { tariffs } from './tariffs.ts';
import { zones } from './zones.ts';

/** Every backend below the base path that the application's configuration gives it. */
export function backends(app: FastifyInstance): void {
  // The name is completed to a key, so 'plexaApi' reads plexaApiEndpoint. A missing key would not
  // throw here but put the text "undefined" into the addresses built below.
  const base = (name: string) => configuration[`${name}Endpoint`];
  // Registers several parts on one shared Api made with memberOf. The handlers registered this way
  // read the home from their call, whereas singleDevices and energyReadings, which get an Api
  // without memberOf, look the home up themselves.
  const below = (address: string, ...parts: ((api: Api) => void)[]) => {
    const api = new Api(app, address, memberOf);
    for (const part of parts) part(api);
  };

  const main = `${base('plexaApi')}/v2`;
  const mainApi = new Api(app, main);
  account(mainApi, new Api(app, `${base('userManagementApi')}/api`));
  singleDevices(mainApi);
  tariffLinking(new Api(app, `${base('tariffApi')}/api/account`));
  // Paths inside these parts are relative to this address, so '/zones/:zoneId/dayReport' is served
  // below the home's own path.
  below(`${main}/homes/:homeId`, home, people, zones, roomSettings, schedules, devices, acInstallations, dayReport);
  below(`${base('wendo')}/homes/:homeId`, lumoRooms, lumoDevices, lumoSettings, hotWater, heatPump);

  below(`${base('equiraHp')}/homes/:homeId`, equira);
  below(`${base('pavoApi')}/v1/homes/:homeId`, roomMessages);
  below(`${base('lanuApi')}/homes/:homeId`, skills);
  below(`${base('tavikApi')}/v1/homes/:homeId`, care);
  below(`${base('wizoApi')}/v2/homes/:homeId`, instructions);
  below(`${base('energyInsights')}/homes/:homeId`, energy, energyRecords, energyBanners);
  // Shares its base path with the energy parts above, but has no home in its address.
  energyStatus(new Api(app, base('energyInsights')));
  below(`${base('energyQuib')}/:homeId`, savings);
  tariffs(new Api(app, `${base('tariffApi')}/api`));
  energyReadings(new Api(app, `${base('tariffApi')}/api`));

  registrationEndpoint(app, base('crumboApi'));
  catalogueEndpoint(app, base('zarnApi'));
  instructionPictures(app);
  outsideServices(app);
}
