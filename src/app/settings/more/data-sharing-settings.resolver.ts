import { inject } from '@angular/core';
import { RedirectCommand, ResolveFn, Router } from '@angular/router';
import { EMPTY, catchError, concat, defer, forkJoin, map, of, switchMap, take, timeout } from 'rxjs';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { MobileDeviceSettings } from '../../core/mobile-devices/mobile-device';
import { MobileDeviceApiService } from '../../core/mobile-devices/mobile-device-api.service';
import { askHost } from '../../host/bridge/ask-host';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';

export interface DataSharingSettings {
  shareAnalyticsData: boolean;
  /** The record of this phone, which says whether debugging information is shared. */
  device: MobileDeviceSettings;
}

const PHONE_WAIT_MS = 10_000;

/** The phone app keeps one of the two settings and the backend the other. Without both the page does not open. */
export const dataSharingSettingsResolver: ResolveFn<DataSharingSettings> = () => {
  const mobileDevices = inject(MobileDeviceApiService);
  const errorModal = inject(ErrorModalService);
  const router = inject(Router);
  const stackRouter = inject(StackRouter);
  const morePath = inject(NavigationHelper).morePath();

  const host$ = askHost(inject(WebViewService), {
    send: 'getAnalyticsDataSettings',
    answer: 'onAnalyticsDataSettings',
    timeoutMs: PHONE_WAIT_MS,
  });
  const device$ = inject(MetaDataService).mobileDeviceId$.pipe(
    take(1),
    timeout(PHONE_WAIT_MS),
    switchMap((id) => mobileDevices.getMobileDevice(id)),
  );
  // A page that was opened by its address has no other page to stay on.
  const giveUp$ = defer(() =>
    router.navigated ? EMPTY : of(new RedirectCommand(stackRouter.replaceInsideGuardAndRedirect([morePath]))),
  );

  return concat(
    forkJoin([host$.pipe(take(1)), device$]).pipe(
      map(([host, device]) => ({
        shareAnalyticsData: !!host?.shareAnalyticsDataEnabled,
        device,
      })),
      catchError((error: unknown) => {
        errorModal.showHttpErrorModal(error);
        return EMPTY;
      }),
    ),
    giveUp$,
  ).pipe(take(1));
};
