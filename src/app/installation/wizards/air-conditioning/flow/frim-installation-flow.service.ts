import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, Subject, catchError, filter, map, takeUntil } from 'rxjs';
import { whileBusy } from '../../../../base/streams';
import {
  FrimId,
  FrimInstallation,
  FrimInstallationStepResult,
  RecordingMode,
  RemoteControlUnit,
} from '../../../../core/devices/frim-installation';
import { FrimInstallationService } from '../../../../core/devices/frim-installation.service';
import { WebViewService } from '../../../../host/bridge/web-view.service';
import { GoToNavigator } from '../../../../host/navigation/go-to-navigator';
import { StackRouter } from '../../../../host/navigation/stack-router.service';

/** The phone app takes a moment to close the web view, and a second tap must not ask for that again. */
const CLOSING_MS = 1000;

/** The running installation. The backend moves it on: each confirmed step answers with the record of the next one. */
@Injectable()
export class FrimInstallationFlowService {
  private readonly api = inject(FrimInstallationService);
  private readonly webView = inject(WebViewService);
  private readonly goTo = inject(GoToNavigator);
  private readonly stackRouter = inject(StackRouter);
  private readonly current = new BehaviorSubject<FrimInstallation | undefined>(undefined);
  private readonly submitting = new BehaviorSubject(false);
  private readonly ends = new Subject<void>();
  private closedAt = -Infinity;

  readonly installation$ = this.current.pipe(filter(Boolean));
  readonly isSubmitting$ = this.submitting.asObservable();
  /** Also tells of a way out by the phone app, which closes the web view without destroying the screens in it. */
  readonly ended$ = this.ends.asObservable();

  initializeInstallation(installation: FrimInstallation): void {
    this.current.next(installation);
  }

  /** Lets the open step finish its business: stop the signals, leave the control's network, send the feedback. */
  end(): void {
    this.ends.next();
  }

  /** The services of a route outlive it, and the next installation must not meet this one or its late answers. */
  reset(): void {
    this.end();
    this.closedAt = -Infinity;
    this.current.next(undefined);
    this.submitting.next(false);
  }

  confirmConnectWifiStep = () => this.confirm((id) => this.api.confirmDeviceConnected(id));
  confirmFwUpdateStep = () => this.confirm((id) => this.api.confirmFirmwareUpdate(id));
  confirmIrRecognitionStep = () => this.confirm((id) => this.api.confirmIrRecognition(id));
  confirmDriverUploadStep = () => this.confirm((id) => this.api.confirmDriverUpload(id));
  confirmClcRecording = () => this.confirm((id) => this.api.confirmClcRecording(id));
  confirmDevicePosition = () => this.confirm((id) => this.api.confirmDevicePosition(id));
  updateAcSpecs = (modelName: string | null, unit: RemoteControlUnit) =>
    this.confirm((id) => this.api.updateAcSpecs(id, modelName, unit));

  uploadAcRemotePicture = (picture: File) => this.submit(this.api.uploadAcRemotePicture(this.installation.id, picture));
  startIrRecognition = () => this.submit(this.api.startIrRecognition(this.installation.id));
  startSendingSignalsToAc = () => this.submit(this.api.startSendingSignalsToAc(this.installation.devices[0].serialNo));
  stopSendingSignalsToAc = () => this.submit(this.api.stopSendingSignalsToAc(this.installation.devices[0].serialNo));

  initializeAcModeRecording = (mode: RecordingMode, temperature: number) =>
    this.submit(this.api.initializeAcModeRecording(this.recordingId, mode, temperature));
  startAcModeRecording = (mode: RecordingMode) => this.submit(this.api.startAcModeRecording(this.recordingId, mode));
  restartAcModeRecordingStep = (mode: RecordingMode, index: number) =>
    this.submit(this.api.restartAcModeRecordingStep(this.recordingId, mode, index));
  getAcModeRecordingRun = (mode: RecordingMode) => this.api.getAcModeRecordingRun(this.recordingId, mode);
  testAcModeRecordingStep = (mode: RecordingMode, value: 'ON' | 'OFF') =>
    this.submit(this.api.testAcModeRecording(this.recordingId, mode, value));

  updateSubmittingFlag = (isSubmitting: boolean) => this.submitting.next(isSubmitting);
  supportsFrimWiFiSetupInWebView = (deviceType: string) => this.api.supportsFrimWiFiSetupInWebView(deviceType);
  supportsFrimPhotoInWebview = () => this.api.supportsFrimPhotoInWebview();

  /** The page is loaded anew, because the installation has changed the home's rooms and devices. */
  async closeInstallationFlowWindow(): Promise<void> {
    if (performance.now() - this.closedAt < CLOSING_MS) return;
    this.closedAt = performance.now();
    this.end();
    const device = this.current.value?.devices[0];
    if (!device) this.webView.closePanel();
    else if (await this.goTo.device(device.serialNo))
      this.stackRouter.reloadAndRestore('FRIM_INSTALLATION_FLOW_CLOSED');
  }

  leaveToRoomsAndDevices(): void {
    this.end();
    void this.goTo.roomsAndDevices({ replaceUrl: true });
  }

  navigateToNativeInstallation(deviceSerial: string): void {
    this.webView.closeAndNavigate('NATIVE_FRIM_INSTALLATION', { deviceSerial });
  }

  private get installation(): FrimInstallation {
    return this.current.value!;
  }

  private get recordingId(): FrimId | undefined {
    return this.installation.acInstallationInformation?.acSettingCommandSetRecording?.id;
  }

  private submit<T>(request: Observable<T>): Observable<T> {
    return request.pipe(whileBusy(this.submitting));
  }

  private confirm(step: (id: FrimId) => Observable<FrimInstallationStepResult>): void {
    if (this.submitting.value) return;
    const { id, state } = this.installation;
    const movedOn$ = step(id).pipe(
      map(({ installation }) => installation),
      // The backend may have taken a step whose answer was lost, and would then refuse every further attempt.
      catchError(() =>
        this.api.findInstallation(id).pipe(filter((installation) => !!installation && installation.state !== state)),
      ),
    );
    this.submit(movedOn$)
      .pipe(takeUntil(this.ends))
      .subscribe({ next: (installation) => this.current.next(installation), error: () => undefined });
  }
}
