import { Injectable, InjectionToken, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, catchError, map, share, switchMap, take } from 'rxjs';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { GraphqlClient, graphql } from '../http/graphql-client.service';

/** By serial number: whether a border router is part of the home's Thread network. No entry while that is unknown. */
type TbrConfiguration = Partial<Record<string, boolean>>;

const BORDER_ROUTERS = graphql<{
  homeLumoConnectionStatus: { tbrs?: { serialNumber: string; connected: boolean }[] };
}>(`
  query ThreadBorderRouters {
    homeLumoConnectionStatus {
      ... on HomeLumoConnectionStatus {
        tbrs {
          serialNumber
          connected
        }
      }
    }
  }
`);

/** The rows of one list ask together, so they share a request for as long as it runs. */
const CONFIGURATION = new InjectionToken<Observable<TbrConfiguration>>('TbrConfiguration', {
  factory: (client = inject(GraphqlClient), compatibility = inject(CompatibilityService)) =>
    inject(IS_LINE_LUMO).pipe(
      take(1),
      switchMap((isLumo) =>
        isLumo && compatibility.supportsStandaloneThreadConfiguration()
          ? client.send('crumbo', BORDER_ROUTERS, {})
          : EMPTY,
      ),
      map(({ data }) => data?.homeLumoConnectionStatus.tbrs ?? []),
      map((routers) => Object.fromEntries(routers.map(({ serialNumber, connected }) => [serialNumber, connected]))),
      catchError(() => EMPTY),
      share(),
    ),
});

/** A component provides its own instance, which asks afresh. Nothing is asked where nothing can be configured. */
@Injectable()
export class TbrConfigurationService {
  readonly configuration = toSignal(inject(CONFIGURATION), { initialValue: {} as TbrConfiguration });
}
