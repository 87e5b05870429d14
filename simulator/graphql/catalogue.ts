/*
 * Answers searches in the catalogue of heating systems over GraphQL. A query reaches a function of
 * the root object, which picks entries from the constant SYSTEMS, and view turns each one into the
 * shape that the schema asks for. Fields that depend on arguments are left as functions, which
 * GraphQL calls when a query selects them. Nothing is written, so requests share no changing
 * state.
 */
import type { FastifyInstance } from 'fastify';
import { INTERFACES, MANUFACTURERS, SYSTEMS, type CatalogueEntry } from './catalogue-data.ts';
import { graphqlEndpoint } from './endpoint.ts';

interface Search {
  searchText: string;
  filters?: { manufacturerIds?: string[]; roles?: string[]; interfaceIds?: string[]; excludedTags?: string[] };
  pagination?: { offset: number; limit: number };
}

const AT_THE_BOILER = ['KD', 'HN', 'LQ', 'FZ', 'JT'];
/** The device families that fit a system of each role. */
const FITTING: Record<CatalogueEntry['role'], string[]> = {
  ROOM_THERMOSTAT: ['XU'],
  RF_ROOM_THERMOSTAT: [],
  EXTERNAL_RECEIVER: AT_THE_BOILER,
  EXTERNAL_CONTROL: AT_THE_BOILER,
  BOILER: AT_THE_BOILER,
  HEAT_PUMP: ['ZP'],
};

/**
 * An entry without a picture gets null here, not a URL that ends in "undefined.svg".
 */
function thumbnailOf({ picture }: CatalogueEntry) {
  const file = { url: `assets/images/catalogue/${picture}.svg` };
  return picture ? { schematic: file, fitInSelection: file } : null;
}

const makersOf = ({ manufacturerId }: CatalogueEntry) => MANUFACTURERS.filter(({ id }) => id === manufacturerId);

function interfacesOf(entry: CatalogueEntry, deviceType?: string) {
  // The first two letters name the family: "XU72" fits a room thermostat, "KD72" does not. Without
  // a device type nothing is ruled out, and the entry's own compatibility stands.
  const fits = !deviceType || FITTING[entry.role].includes(deviceType.slice(0, 2));
  return entry.interfaces.map((name) => ({
    enabled: true,
    interface: {
      ...INTERFACES[name],
      compatibility: fits ? (entry.compatibility ?? 'COMPATIBLE') : 'INCOMPATIBLE',
      missingFeatures: entry.switchesHighCurrent ? ['HIGH_CURRENT_SUPPORT'] : [],
    },
  }));
}

/** The boiler with each controller that fits into it, as systems of their own. */
const combinationsOf = (boiler: CatalogueEntry) =>
  SYSTEMS.filter(({ id }) => boiler.fitIns?.includes(id)).map((fitIn) => ({
    ...boiler,
    id: `${boiler.id}0${fitIn.id}`,
    modelName: `${boiler.modelName} with ${fitIn.modelName}`,
    shortModelName: `${boiler.shortModelName} with ${fitIn.shortModelName}`,
    fitIns: undefined,
    fitIn,
  }));

/**
 * Calls itself for the combined systems. This ends after one step, because combinationsOf clears
 * fitIns and a combination has none of its own. Boiler 2 with controller 40 becomes the system
 * "2040".
 */
const view = (entry: CatalogueEntry): object => ({
  __typename: entry.fitIns ? 'BoilerControl' : 'HeatingSystem',
  id: entry.id,
  modelName: ({ type }: { type?: string }) => (type === 'SHORT' ? entry.shortModelName : entry.modelName),
  verboseNames: entry.verboseNames ?? [],
  manufacturers: makersOf(entry),
  thumbnail: thumbnailOf(entry),
  roles: [entry.role],
  // Only an ambiguous entry shows all its interfaces here. System 28 returns both bus and analog,
  // while system 20 returns just the first of its two.
  interfaceConfigurations: ({ deviceType }: { deviceType?: string }) =>
    interfacesOf(entry, deviceType).slice(0, entry.isAmbiguous ? undefined : 1),
  availableInterfaceConfigurations: interfacesOf(entry),
  yellowFlags: entry.yellowFlag
    ? [{ enabled: true, devices: entry.yellowFlag.map((shortName) => ({ shortName })) }]
    : [],
  fitInAvailability: 'OPTIONAL',
  combinedSystems: combinationsOf(entry).map((combined) => ({
    ...view(combined),
    fitIn: {
      modelName: combined.fitIn.modelName,
      manufacturers: makersOf(combined.fitIn),
      thumbnail: thumbnailOf(combined.fitIn),
    },
  })),
});

/** The text that a search with nothing typed yet sends. */
const NO_TEXT = 'initial search';

/**
 * Each typed word has to occur somewhere in the name, in any order and case: "28 ember" finds
 * "Hestia Ember 28 Combi". An empty text matches everything.
 */
const contains = (name: string, text: string) =>
  text === NO_TEXT ||
  text
    .toLowerCase()
    .split(/\s+/)
    .every((word) => name.toLowerCase().includes(word));

function searchSystems({ searchText, filters = {}, pagination = { offset: 0, limit: 100 } }: Search) {
  // A missing filter lets everything pass, but an empty list lets nothing pass.
  const passes = (list: string[] | undefined, value: string | undefined) => !list || list.includes(value ?? '');
  const fitting = SYSTEMS.filter(
    (entry) =>
      contains([entry.modelName, entry.verboseNames, entry.keywords].flat().join(' '), searchText) &&
      passes(filters.manufacturerIds, entry.manufacturerId) &&
      passes(filters.roles, entry.role) &&
      entry.interfaces.some((name) => passes(filters.interfaceIds, INTERFACES[name].id)) &&
      !(entry.tag && filters.excludedTags?.includes(entry.tag)),
  );
  // The total is counted before the page is cut, so the client knows that more follows. "Linea"
  // with offset 20 and limit 20 gives 10 systems and a total of 30.
  const { offset, limit } = pagination;
  return { systems: fitting.slice(offset, offset + limit).map(view), total: fitting.length };
}

/** The public catalogue; nobody signs in to read it. */
export function catalogueEndpoint(app: FastifyInstance, url: string): void {
  const root = {
    searchSystems,
    system: ({ id }: { id: string }) => {
      // Combinations are not in SYSTEMS and do not appear as search results of their own, so they
      // are built here to make an id such as "2040" resolve.
      const entry = [...SYSTEMS, ...SYSTEMS.flatMap(combinationsOf)].find((system) => system.id === id);
      return entry && view(entry);
    },
    searchManufacturers: ({ searchText }: Search) => ({
      manufacturers: MANUFACTURERS.filter(({ name }) => contains(name, searchText)),
    }),
  };
  graphqlEndpoint(app, url, 'zarn.graphql', () => root);
}
