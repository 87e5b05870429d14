import type { FastifyInstance } from 'fastify';
import { MANUFACTURERS, SYSTEMS, type CatalogueEntry } from './catalogue-data.ts';
import { graphqlEndpoint } from './endpoint.ts';

interface Search {
  searchText: string;
  filters?: { manufacturerIds?: string[]; roles?: string[]; interfaceIds?: string[]; excludedTags?: string[] };
  pagination?: { offset: number; limit: number };
}

const PICTURE = { url: 'assets/images/installation/schematic.svg' };
const THUMBNAIL = { schematic: PICTURE, fitInSelection: PICTURE };

const named = ({ modelName, shortModelName = modelName }: CatalogueEntry) => ({
  modelName: ({ type }: { type?: string }) => (type === 'SHORT' ? shortModelName : modelName),
});

const makersOf = ({ manufacturerId }: CatalogueEntry) => MANUFACTURERS.filter(({ id }) => id === manufacturerId);

const interfaceOf = ({ signal, compatibility = 'COMPATIBLE' }: CatalogueEntry) => ({
  enabled: true,
  interface: { id: `interface-${signal.toLowerCase()}`, compatibility, signalType: signal },
});

const view = (entry: CatalogueEntry): object => ({
  __typename: entry.fitIns ? 'BoilerControl' : 'HeatingSystem',
  ...named(entry),
  id: entry.id,
  verboseNames: entry.verboseNames ?? [],
  manufacturers: makersOf(entry),
  thumbnail: THUMBNAIL,
  roles: [entry.role],
  interfaceConfigurations: [interfaceOf(entry)],
  availableInterfaceConfigurations: [interfaceOf(entry)],
  yellowFlags: entry.compatibility === 'COMPATIBLE_WITH_YELLOW_FLAG' ? [{ enabled: true, devices: [] }] : [],
  ...(entry.fitIns && {
    fitInAvailability: 'OPTIONAL',
    combinedSystems: SYSTEMS.filter(({ id }) => entry.fitIns?.includes(id)).map((fitIn) => ({
      ...named({ ...entry, modelName: `${entry.modelName} with ${fitIn.modelName}`, shortModelName: undefined }),
      id: `${entry.id}0${fitIn.id}`,
      verboseNames: [],
      manufacturers: makersOf(entry),
      thumbnail: THUMBNAIL,
      fitIn: { modelName: fitIn.modelName, manufacturers: makersOf(fitIn), thumbnail: THUMBNAIL },
    })),
  }),
});

/** The text that a search with nothing typed yet sends. */
const NO_TEXT = 'initial search';

const contains = (name: string, text: string) =>
  text === NO_TEXT ||
  text
    .toLowerCase()
    .split(/\s+/)
    .every((word) => name.toLowerCase().includes(word));

function searchSystems({ searchText, filters = {}, pagination = { offset: 0, limit: 100 } }: Search) {
  const passes = (list: string[] | undefined, value: string | undefined) => !list || list.includes(value ?? '');
  const fitting = SYSTEMS.filter(
    (entry) =>
      contains(`${entry.modelName} ${entry.verboseNames?.join(' ')} ${makersOf(entry)[0].name}`, searchText) &&
      passes(filters.manufacturerIds, entry.manufacturerId) &&
      passes(filters.roles, entry.role) &&
      passes(filters.interfaceIds, interfaceOf(entry).interface.id) &&
      !(entry.tag && filters.excludedTags?.includes(entry.tag)),
  );
  const { offset, limit } = pagination;
  return { systems: fitting.slice(offset, offset + limit).map(view), total: fitting.length };
}

/** The public catalogue; nobody signs in to read it. */
export function catalogueEndpoint(app: FastifyInstance, url: string): void {
  const root = {
    searchSystems,
    system: ({ id }: { id: string }) => {
      const entry = SYSTEMS.find((system) => system.id === id);
      return entry && view(entry);
    },
    searchManufacturers: ({ searchText }: Search) => ({
      manufacturers: MANUFACTURERS.filter(({ name }) => contains(name, searchText)),
    }),
  };
  graphqlEndpoint(app, url, 'zarn.graphql', () => root);
}
