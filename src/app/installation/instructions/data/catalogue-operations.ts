import { graphql } from '../../../core/http/graphql-client.service';
import { CatalogueId, CatalogueSystem, ListedSystem, SystemRole } from './catalogue-system';

export interface SearchVariables {
  searchText: string;
  offset: number;
  limit: number;
  excludedTags?: string[];
  roles?: SystemRole[];
  interfaceIds?: CatalogueId[];
}

export interface SearchAnswer {
  searchSystems: { systems: ListedSystem[] };
  additionalSystems?: { systems: ListedSystem[] } | null;
}

const SYSTEM = `
  id modelName verboseNames roles
  manufacturers { name }
  thumbnail { schematic { url } }
  availableInterfaceConfigurations { enabled interface { id compatibility } }
  yellowFlags { enabled devices { shortName } }`;

export const SYSTEM_BY_ID = graphql<{ system: CatalogueSystem | null }, { systemId: string; deviceType: string }>(`
  query SystemById($systemId: ID!, $deviceType: String) {
    system(id: $systemId) {
      ${SYSTEM}
      interfaceConfigurations(deviceType: $deviceType) { interface { id compatibility signalType missingFeatures } }
    }
  }`);

/** A list only has to show its rows: the picked one is read again, for the device that is being installed. */
const systems = (filters: string): string => `
  searchSystems(searchText: $searchText, filters: { ${filters} }, pagination: { offset: $offset, limit: $limit }) {
    systems { id modelName thumbnail { schematic { url } } }
  }`;

const search = (name: string, variables: string, selection: string) =>
  graphql<SearchAnswer, SearchVariables>(
    `query ${name}($searchText: String!, $offset: Int!, $limit: Int! ${variables}) { ${selection} }`,
  );

export const SYSTEMS_BY_TEXT = search(
  'SystemsByText',
  '$excludedTags: [String!]',
  systems('excludedTags: $excludedTags'),
);

export const SYSTEMS_BY_TEXT_AND_INTERFACES = search(
  'SystemsByTextAndInterfaces',
  '$roles: [SystemRole!], $interfaceIds: [ID!], $excludedTags: [String!]',
  systems('roles: $roles, interfaceIds: $interfaceIds, excludedTags: $excludedTags'),
);

export const HEAT_PUMPS_BY_TEXT = search('HeatPumpsByText', '', systems('roles: [HEAT_PUMP]'));

export const ROOM_THERMOSTATS = search(
  'RoomThermostatsIncludeWireless',
  '$interfaceIds: [ID!], $excludedTags: [String!]',
  `${systems('roles: [ROOM_THERMOSTAT], interfaceIds: $interfaceIds, excludedTags: $excludedTags')}
  additionalSystems: ${systems('roles: [RF_ROOM_THERMOSTAT], excludedTags: $excludedTags')}`,
);
