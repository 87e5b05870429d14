import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { GraphqlClient, GraphqlResult, graphql } from '../http/graphql-client.service';
import { BoilerData } from './care';

/** A boiler as the catalogue gives it. */
interface CatalogueBoiler {
  modelName: string;
  shortModelName?: string;
  thumbnail?: { schematic?: { url: string } | null } | null;
  manufacturers: { name: string }[];
}

const STORED_BOILER = graphql<{ system: CatalogueBoiler | null }, { id: number }>(
  'query ($id: ID!) { system(id: $id) { modelName shortModelName: modelName(type: SHORT) ' +
    'thumbnail { schematic { url } } manufacturers { name } } }',
);

export const toBoilerData = ({ modelName, shortModelName, thumbnail, manufacturers }: CatalogueBoiler): BoilerData => ({
  modelName,
  shortModelName,
  manufacturer: manufacturers[0]?.name,
  thumbnailUrl: thumbnail?.schematic?.url,
});

/** The boilers of the catalogue. */
@Injectable({ providedIn: 'root' })
export class BoilerApiService {
  private readonly client = inject(GraphqlClient);

  getBoilerData(id: number): Observable<GraphqlResult<{ system: CatalogueBoiler | null }>> {
    return this.client.send('zarn', STORED_BOILER, { id });
  }
}
