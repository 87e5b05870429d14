import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  EMPTY,
  Observable,
  ReplaySubject,
  catchError,
  defaultIfEmpty,
  filter,
  ignoreElements,
  map,
  of,
  switchMap,
  takeWhile,
  tap,
  timeout,
  timer,
} from 'rxjs';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { askHost } from '../../../host/bridge/ask-host';
import { CompatibilityService } from '../../../host/bridge/compatibility.service';
import type { DeviceProgress } from '../../../host/bridge/host-messages';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { AddDeviceService, ThreadBorderRouterList } from '../../registration';

/** The stages of bringing a border router online, and the ways in which that fails. */
export enum WifiThreadConnectionStep {
  PushWifiCredentials,
  CheckDeviceJoinedWifi,
  ConfigureThreadNetwork,
  Connected,
  NetworkPermissionDenied,
  WiFiCredentialsFailed,
  JoinWiFiFailed,
  ThreadFailed,
}

/** How far the phone app has brought a device into the Thread network. The last three end the attempt. */
export type JoinState = 'Connecting' | 'JoiningNetwork' | 'Connected' | 'PermissionDenied' | 'Failed';

const REPORT_AFTER_MS = 500;
/** The phone's system may ask the user questions of its own in between. */
const LONGEST_SILENCE_MS = 180_000;

function joinStateOf({ state, success }: DeviceProgress): JoinState {
  if (state === 'NETWORK_PERMISSION_DENIED') return 'PermissionDenied';
  if (success === false || state === 'FAILED') return 'Failed';
  if (success || state === 'CONNECTED') return 'Connected';
  return state === 'JOINING_NETWORK' ? 'JoiningNetwork' : 'Connecting';
}

/**
 * Asks the phone app to bring devices into the home's Thread network. A request starts at once and is dropped with its
 * `caller`. Its stream tells the progress and never fails: whatever goes wrong ends it with "Failed".
 */
@Injectable({ providedIn: 'root' })
export class MatterThreadService {
  private readonly addDeviceService = inject(AddDeviceService);
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);
  private readonly reporting = inject(KibanaReportingService);

  isEligibleForCustomFlow(): Observable<boolean> {
    return of(this.compatibility.supportsCustomThreadNetworkFlow());
  }

  triggerMatterCommissioning(
    serialNumber: string,
    matterOnboardingPayload: string,
    caller: DestroyRef,
  ): Observable<JoinState> {
    return this.join(serialNumber, caller, (routers) =>
      askHost(this.webView, {
        send: 'commissionMatterDevice',
        payload: { serialNumber, matterOnboardingPayload, ...routers },
        answer: 'matterCommissioningState',
      }),
    );
  }

  configureThreadNetwork(deviceSerial: string, caller: DestroyRef): Observable<JoinState> {
    return this.join(deviceSerial, caller, (routers) =>
      askHost(this.webView, {
        send: 'configureThreadNetwork',
        payload: { deviceSerial, ...routers },
        answer: 'threadNetworkState',
      }),
    );
  }

  /** Gives no value where the phone app is too old, or the list cannot be loaded. */
  isTheOnlyTbr(serial: string): Observable<boolean> {
    return this.isEligibleForCustomFlow().pipe(
      switchMap((isEligible) => (isEligible ? this.loadThreadBorderRouters() : EMPTY)),
      map((list) => !list || (list.devices.length === 1 && list.devices[0].serialNumber === serial)),
    );
  }

  private join(
    serial: string,
    caller: DestroyRef,
    ask: (routers: { registeredBorderRouters?: unknown }) => Observable<DeviceProgress>,
  ): Observable<JoinState> {
    const states = new ReplaySubject<JoinState>(1);
    this.isEligibleForCustomFlow()
      .pipe(
        switchMap((isEligible) => (isEligible ? this.loadThreadBorderRouters() : of(null))),
        switchMap((list) => ask(list ? { registeredBorderRouters: list.devices } : {})),
        filter((progress) => progress?.deviceSerial === serial),
        timeout(LONGEST_SILENCE_MS),
        map(joinStateOf),
        takeWhile((state) => state === 'Connecting' || state === 'JoiningNetwork', true),
        catchError(() => of('Failed' as const)),
        defaultIfEmpty('Failed' as const),
        takeUntilDestroyed(caller),
      )
      .subscribe(states);
    return states.asObservable();
  }

  /** Ends without a value when the list cannot be loaded. */
  private loadThreadBorderRouters(): Observable<ThreadBorderRouterList | null> {
    return this.addDeviceService.loadThreadBorderRouters().pipe(
      catchError((error: unknown) => {
        const { status, message } = error as { status: number; message: string };
        const text = `[THREAD] Failed to load Thread Border Routers. Status: ${status} - Message: ${message}`;
        return timer(REPORT_AFTER_MS).pipe(
          tap(() => this.reporting.reportAsError(text)),
          ignoreElements(),
        );
      }),
    );
  }
}
