import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Observable, catchError, map, of, switchMap } from 'rxjs';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { GraphqlClient, GraphqlOperation, GraphqlResult } from '../../../core/http/graphql-client.service';
import {
  HEAT_PUMPS_BY_TEXT,
  ROOM_THERMOSTATS,
  SYSTEMS_BY_TEXT,
  SYSTEMS_BY_TEXT_AND_INTERFACES,
  SYSTEM_BY_ID,
  SearchAnswer,
  SearchVariables,
} from './catalogue-operations';
import { CatalogueId, CatalogueSystem, SystemRole } from './catalogue-system';

export type SearchResult = GraphqlResult<SearchAnswer>;
export type SystemResult = GraphqlResult<{ system: CatalogueSystem | null }>;
type Interfaces = readonly { id: CatalogueId }[];

/** The catalogue has not answered. A system that it does not know is no failure. */
export const hasFailed = ({ data, errors }: SystemResult): boolean => !data?.system && !!errors?.length;

/** A search that can be repeated. Nothing is asked while nobody listens. */
export interface CatalogueQuery {
  /** The answer to the newest search only. A failed request arrives as `errors`. */
  readonly valueChanges: Observable<SearchResult>;
  refetch(changes: Pick<SearchVariables, 'searchText' | 'limit'>): void;
}

function withAdditionalSystems(result: SearchResult): SearchResult {
  const { searchSystems, additionalSystems } = result.data ?? {};
  if (!searchSystems || !additionalSystems) return result;
  const listed = new Set(searchSystems.systems.map(({ id }) => id));
  const systems = [...searchSystems.systems, ...additionalSystems.systems.filter(({ id }) => !listed.has(id))];
  return { ...result, data: { searchSystems: { systems } } };
}

/** Finds heating systems in the catalogue. */
@Injectable({ providedIn: 'root' })
export class SystemSearchService {
  private readonly client = inject(GraphqlClient);
  private readonly errorModal = inject(ErrorModalService);
  private readonly isLineLumo = toSignal(inject(IS_LINE_LUMO));

  /** Answers once, after a failure without a system. */
  searchSystemByIdQuery(systemId: CatalogueId, deviceType: string): Observable<SystemResult> {
    return this.ask(SYSTEM_BY_ID, { systemId: String(systemId), deviceType });
  }

  searchSystemByText(searchText: string, offset: number, limit: number): CatalogueQuery {
    const excludedTags = this.excludedTagsBasedOnHomeGeneration();
    return this.watch(SYSTEMS_BY_TEXT, { searchText, offset, limit, excludedTags });
  }

  searchSystemByTextAndInterfaces(
    searchText: string,
    roles: SystemRole[],
    offset: number,
    limit: number,
    interfaces?: Interfaces,
  ): CatalogueQuery {
    const filters = { roles, ...this.filters(interfaces) };
    return this.watch(SYSTEMS_BY_TEXT_AND_INTERFACES, { searchText, offset, limit, ...filters });
  }

  searchHeatPumpByText(searchText: string, offset: number, limit: number): CatalogueQuery {
    return this.watch(HEAT_PUMPS_BY_TEXT, { searchText, offset, limit });
  }

  searchRoomThermostatByTextAndInterfacesIncludeWireless(
    text: string,
    interfaces: Interfaces,
    offset: number,
    limit: number,
  ): CatalogueQuery {
    const searchText = text || 'initial search';
    return this.watch(ROOM_THERMOSTATS, { searchText, offset, limit, ...this.filters(interfaces) });
  }

  searchExternalReceiverByText(text: string, interfaces: Interfaces, offset: number, limit: number): CatalogueQuery {
    return this.searchSystemByTextAndInterfaces(text, [SystemRole.ExternalReceiver], offset, limit, interfaces);
  }

  excludedTagsBasedOnHomeGeneration(): string[] {
    return this.isLineLumo() ? [] : ['kivoTavra'];
  }

  private filters(interfaces: Interfaces | undefined) {
    return { interfaceIds: interfaces?.map(({ id }) => id), excludedTags: this.excludedTagsBasedOnHomeGeneration() };
  }

  private watch(operation: GraphqlOperation<SearchAnswer, SearchVariables>, first: SearchVariables): CatalogueQuery {
    const variables$ = new BehaviorSubject(first);
    return {
      valueChanges: variables$.pipe(
        switchMap((variables) => this.ask(operation, variables)),
        map(withAdditionalSystems),
      ),
      refetch: (changes) => variables$.next({ ...variables$.value, ...changes }),
    };
  }

  private ask<T, V>(operation: GraphqlOperation<T, V>, variables: V): Observable<GraphqlResult<T>> {
    return this.client.send('zarn', operation, variables).pipe(
      this.errorModal.httpErrorModal(),
      catchError(() => of({ errors: [{ message: 'The catalogue did not answer.' }] })),
    );
  }
}
