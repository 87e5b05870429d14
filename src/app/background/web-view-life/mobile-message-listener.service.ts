/*
 * Subscribes to messages of the host and turns them into reloads of data, updates of metadata, a
 * stream of scanned codes and a change to the mobile device. `activate` sets up all subscriptions,
 * and nothing is heard before it runs. Scanned codes of both kinds share one stream, while refresh
 * requests are sorted by what they name.
 */
import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, ReplaySubject, catchError, switchMap } from 'rxjs';
import { currentAppPath } from '../../base/paths';
import { isNumber } from '../../base/values';
import { IncidentFacade } from '../../core/care/incident.facade';
import { HomeFacade } from '../../core/home/home.facade';
import { MobileDeviceApiService } from '../../core/mobile-devices/mobile-device-api.service';
import { MobileDeviceService } from '../../core/mobile-devices/mobile-device.service';
import { ZoneFacade } from '../../core/zones/zone.facade';
import type { ToWeb } from '../../host/bridge/host-messages';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { StackRouter } from '../../host/navigation/stack-router.service';

export type ScannedCode = ToWeb['onQrCode'] | ToWeb['onMatterQrCode'];

/** What the host asks of the data behind the screens. */
@Injectable({ providedIn: 'root' })
export class MobileMessageListenerService {
  private readonly webView = inject(WebViewService);
  private readonly metaData = inject(MetaDataService);
  private readonly stackRouter = inject(StackRouter);
  private readonly homeFacade = inject(HomeFacade);
  private readonly zoneFacade = inject(ZoneFacade);
  private readonly incidentFacade = inject(IncidentFacade);
  private readonly mobileDeviceApiService = inject(MobileDeviceApiService);
  private readonly mobileDeviceService = inject(MobileDeviceService);

  private readonly scannedCodes = new ReplaySubject<ScannedCode>(1);
  /** Codes that the host has scanned; a step that opens later gets the last one. */
  readonly qrScannerData$: Observable<ScannedCode> = this.scannedCodes.asObservable();

  /**
   * Each call subscribes anew, so a second one would handle every message twice.
   */
  activate(): void {
    const { webView } = this;
    webView.listenToMobileMessage('triggerRefresh').subscribe((request) => this.refresh(request));
    webView.listenToMobileMessage('onNewMetaData').subscribe((metaData) => {
      this.metaData.update(metaData);
      webView.updateOsAndVersionSessionData();
    });
    webView.listenToMobileMessage('onQrCode').subscribe((code) => this.scannedCodes.next(code));
    webView.listenToMobileMessage('onMatterQrCode').subscribe((code) => this.scannedCodes.next(code));
    // The request waits until the device's id is known. Its error is caught inside the inner
    // stream: caught further out, one failed request would end the listening for good. After a
    // failure nothing is emitted, so the device isn't reloaded.
    webView
      .listenToMobileMessage('disableGeofencing')
      .pipe(
        switchMap(() => this.metaData.mobileDeviceId$),
        switchMap((id) =>
          this.mobileDeviceApiService
            .updateMobileDevice(id, { geoTrackingEnabled: false })
            .pipe(catchError(() => EMPTY)),
        ),
      )
      .subscribe(() => this.mobileDeviceService.reloadMobileDevice());
  }

  /**
   * The narrowest refresh that fits is taken. A ZONE request without a numeric id falls through to
   * the last two branches, as does a request without data. While a device is being added the page
   * isn't reloaded, which would interrupt the flow; the host is told instead that the application
   * is ready.
   */
  private refresh(request: ToWeb['triggerRefresh']): void {
    const zoneId = request?.params?.zoneId;
    if (request?.data === 'HOME') this.homeFacade.loadHome();
    else if (request?.data === 'ZONE' && isNumber(zoneId)) this.zoneFacade.reloadZone(zoneId);
    else if (request?.data === 'INCIDENTS') this.incidentFacade.loadIncidents();
    else if (currentAppPath().includes('/add-device/')) setTimeout(() => void this.webView.onWebAppReady(), 10);
    else this.stackRouter.reloadAndRestore('MOBILE_MESSAGE_REFRESH');
  }
}
