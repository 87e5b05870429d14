/*
 * Sends two GraphQL operations about one device, a query for what its removal would cause and the
 * removal itself, and flattens their typed answers. Both go through `send`, which hands on an
 * object with a `__typename` even when the answer holds no data. The public methods therefore
 * compare that name with their one success type and pass any other name on as `error`.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { GraphqlClient, GraphqlOperation, graphql } from '../../../core/http/graphql-client.service';

interface Typed {
  __typename: string;
}
interface BySerial {
  serial: string;
}

const SIDE_EFFECTS = graphql<{ removeDeviceSideEffect?: Typed & { sideEffects?: Typed[] } }, BySerial>(`
  query ($serial: String!) {
    removeDeviceSideEffect(serial: $serial) {
      __typename
      ... on RemoveDeviceSideEffects {
        sideEffects {
          __typename
        }
      }
    }
  }
`);
const REMOVE = graphql<{ removeDevice?: Typed }, BySerial>(
  'mutation Mutation($serial: String!) { removeDevice(serial: $serial) { __typename } }',
);

/** Removes devices through the registration backend. Side effects and errors are given by the names of their types. */
@Injectable({ providedIn: 'root' })
export class DeviceRemovalService {
  private readonly client = inject(GraphqlClient);
  private readonly errorModal = inject(ErrorModalService);
  private readonly reporting = inject(KibanaReportingService);

  removeDeviceSideEffect(serial: string): Observable<{ sideEffects?: string[]; error?: string }> {
    // An answer with one effect of type `HeatingWillStop` gives `{ sideEffects:
    // ['HeatingWillStop'] }`, and a `DeviceNotFoundError` gives `{ error: 'DeviceNotFoundError'
    // }`. A left-out list counts as no effects.
    return this.send(SIDE_EFFECTS, serial, (data) => data.removeDeviceSideEffect).pipe(
      map(({ __typename, sideEffects = [] }: Typed & { sideEffects?: Typed[] }) =>
        __typename === 'RemoveDeviceSideEffects'
          ? { sideEffects: sideEffects.map((effect) => effect.__typename) }
          : { error: __typename },
      ),
    );
  }

  removeDevice(serial: string): Observable<{ success: boolean; error?: string }> {
    return this.send(REMOVE, serial, (data) => data.removeDevice).pipe(
      map(({ __typename }) =>
        __typename === 'RemoveDeviceSuccess' ? { success: true } : { success: false, error: __typename },
      ),
    );
  }

  private send<T>(
    operation: GraphqlOperation<T, BySerial>,
    serial: string,
    pick: (data: T) => Typed | undefined,
  ): Observable<Typed> {
    return this.client.send('crumbo', operation, { serial }).pipe(
      this.errorModal.httpErrorModal(),
      map(({ data, errors }) => {
        // Both missing `data` and an empty field in it end up falsy here.
        const answer = data && pick(data);
        if (answer) return answer;
        // Reached only without an answer, so errors that come along with usable data are not
        // reported. Two messages a and b become one report, numbered from 0.
        if (errors?.length)
          this.reporting.reportAsError(errors.map(({ message }, index) => ` Error-${index}: ${message}; `).join(''));
        return { __typename: 'GraphQLError' };
      }),
    );
  }
}
