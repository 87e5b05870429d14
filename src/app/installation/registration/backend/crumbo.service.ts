import { Injectable, inject } from '@angular/core';
import { Observable, OperatorFunction, catchError, map, of } from 'rxjs';
import { startQuietly } from '../../../base/quietly';
import { GraphqlClient, GraphqlOperation } from '../../../core/http/graphql-client.service';
import * as operations from './crumbo-operations';

/** Lets a failed request count as an empty result. */
export const emptyOnFailure = <T>(onFailure?: (error: unknown) => void): OperatorFunction<T, T | undefined> =>
  catchError((error: unknown) => {
    onFailure?.(error);
    return of(undefined);
  });

/** For a log line. */
export const failureText = (error: unknown): string => String((error as { message?: string })?.message ?? error);

/**
 * The client of the registration backend. Each operation gives its result, which is read by `__typename`, or
 * undefined for an answer without one. A failed request fails the stream and opens no dialog, since every step has its
 * own.
 */
@Injectable({ providedIn: 'root' })
export class CrumboService {
  private readonly client = inject(GraphqlClient);

  getDeviceRegistrationInfo(serial: string, authCode: string) {
    return this.ask(operations.DEVICE_REGISTRATION_INFO, { serial, authCode }, 'deviceRegistrationInfo');
  }

  getMatterDeviceRegistrationInfo(serial: string, passcode: number) {
    return this.ask(operations.MATTER_REGISTRATION_INFO, { serial, passcode }, 'matterDeviceRegistrationInfo');
  }

  getHomeLumoConnectionStatus() {
    return this.ask(operations.CONNECTION_STATUS, {}, 'homeLumoConnectionStatus');
  }

  findHomeSetup(serial: string) {
    return this.ask(operations.HOME_SETUP_INFO, { serial }, 'homeSetupInfo');
  }

  addDevice(serial: string, authCode: string) {
    return this.ask(operations.ADD_DEVICE, { serial, authCode }, 'addDevice');
  }

  addMatterDevice(serial: string, passcode: number) {
    return this.ask(operations.ADD_MATTER_DEVICE, { serial, passcode }, 'addMatterDevice');
  }

  /** The code that the device does not have is undefined, and so stays out of the request. */
  applyHomeSetup(serial: string, authCode?: string, passcode?: number) {
    return this.ask(operations.APPLY_HOME_SETUP, { ownershipDevice: { serial, authCode, passcode } }, 'applyHomeSetup');
  }

  private ask<T, Variables, Field extends keyof T>(
    operation: GraphqlOperation<T, Variables>,
    variables: Variables,
    field: Field,
  ): Observable<NonNullable<T[Field]> | undefined> {
    return startQuietly(() => this.client.send('crumbo', operation, variables)).pipe(
      map(({ data }) => data?.[field] ?? undefined),
    );
  }
}
