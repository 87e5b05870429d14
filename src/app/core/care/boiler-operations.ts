/*
 * Holds the GraphQL queries for the boiler catalogue and turns their answers into the
 * application's own boiler types. Each query is typed with its result and its variables, so the
 * client's callers get both checked. The queries ask for different fields, which is why so many
 * are optional here. toBoilerSystem builds on toBoilerData and calls itself for combined systems.
 */
import { normalizeWhitespace } from '../../base/values';
import { graphql } from '../http/graphql-client.service';
import { BoilerData, BoilerManufacturer, BoilerSystem } from './care';

type Thumbnail = Partial<Record<'schematic' | 'fitInSelection', { url: string } | null>>;

/** A boiler as the catalogue gives it. */
export interface CatalogueBoiler {
  modelName: string;
  shortModelName?: string;
  thumbnail?: Thumbnail | null;
  manufacturers?: { name: string }[] | null;
}

/**
 * The type nests without limit, but BOILER_DETAILS asks for one level of combined systems, so the
 * nesting ends there.
 */
interface CatalogueBoilerSystem extends CatalogueBoiler {
  id: string;
  verboseNames?: string[];
  fitInAvailability?: string;
  combinedSystems?: CatalogueBoilerSystem[] | null;
  fitIn?: CatalogueBoiler | null;
}

/**
 * The text passes through normalizeWhitespace, so a query can be laid out over several lines.
 */
const query = <T, Variables>(text: string) => graphql<T, Variables>(normalizeWhitespace(text));

export const SEARCH_MANUFACTURERS = query<
  { searchManufacturers?: { manufacturers?: BoilerManufacturer[] | null } | null },
  { searchText: string }
>(`query ($searchText: String!) { searchManufacturers(searchText: $searchText) { manufacturers { id name } } }`);

/**
 * One page of at most 100 boilers is asked for, and no further page. Alternative names and fit-ins
 * are not requested, so those fields stay undefined in search results.
 */
export const SEARCH_BOILERS = query<
  { searchSystems?: { systems?: CatalogueBoilerSystem[] | null } | null },
  { searchText: string; manufacturerIds: (string | undefined)[] }
>(`
  query ($searchText: String!, $manufacturerIds: [ID!]) {
    searchSystems(
      pagination: { offset: 0, limit: 100 }
      searchText: $searchText
      filters: { manufacturerIds: $manufacturerIds, roles: [BOILER] }
    ) {
      systems { id modelName manufacturers { name } thumbnail { schematic { url } } }
    }
  }`);

/**
 * modelName is asked for twice; the alias keeps the short form from clashing with the full one.
 */
export const STORED_BOILER = query<{ system: CatalogueBoiler | null }, { id: number }>(`
  query ($id: ID!) {
    system(id: $id) {
      modelName shortModelName: modelName(type: SHORT) thumbnail { schematic { url } } manufacturers { name }
    }
  }`);

/**
 * The fields inside the fragment come back for a BoilerControl alone. For other systems they are
 * absent, and toBoilerSystem leaves them undefined.
 */
export const BOILER_DETAILS = query<{ system: CatalogueBoilerSystem | null }, { id: string }>(`
  query ($id: ID!) {
    system(id: $id) {
      id modelName verboseNames thumbnail { schematic { url } fitInSelection { url } } manufacturers { name }
      ... on BoilerControl {
        fitInAvailability
        combinedSystems {
          id modelName verboseNames thumbnail { schematic { url } } manufacturers { name }
          fitIn { modelName thumbnail { schematic { url } } }
        }
      }
    }
  }`);

/**
 * Of several manufacturers the first one counts: [{ name: "A" }, { name: "B" }] gives "A". A null
 * or empty list gives undefined, as does a missing schematic.
 */
export const toBoilerData = ({ modelName, shortModelName, thumbnail, manufacturers }: CatalogueBoiler): BoilerData => ({
  modelName,
  shortModelName,
  manufacturer: manufacturers?.[0]?.name,
  thumbnailUrl: thumbnail?.schematic?.url,
});

/**
 * A combined system is converted by the same rules as its parent. Its fit-in takes over the
 * manufacturers of the system that holds it: if that one is by "A", the fit-in shows "A" too.
 */
export function toBoilerSystem(system: CatalogueBoilerSystem): BoilerSystem {
  const { id, verboseNames, thumbnail, manufacturers, fitInAvailability, combinedSystems, fitIn } = system;
  return {
    ...toBoilerData(system),
    id,
    verboseNames,
    fitInSelectionThumbnail: thumbnail?.fitInSelection?.url,
    fitInAvailability,
    combinedSystems: combinedSystems?.map(toBoilerSystem),
    // The catalogue names no manufacturer of a controller.
    fitIn: fitIn ? toBoilerData({ ...fitIn, manufacturers }) : undefined,
  };
}
