import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { RestClient } from '../http/rest-client.service';
import { DeviceType } from './device';
import {
  AcModeRecordingRun,
  DriverUploadState,
  FirmwareStatus,
  FrimId,
  FrimInstallation,
  FrimInstallationStepResult,
  IrRecognition,
  RecordingMode,
  RemoteControlUnit,
} from './frim-installation';

/** The way that an installation takes: to thermostat mode, or to standard mode. */
export type FrimBranch = 'THERMOSTATIC' | 'NON_THERMOSTATIC';

type StepResult = Observable<FrimInstallationStepResult>;
/** An installation may lack its recording. The backend then refuses the request like any other that it cannot serve. */
type RecordingId = FrimId | undefined;

const recording = (id: RecordingId, mode: RecordingMode) => ['acRecordings', id ?? '', mode];

/** The installations of air-conditioning controls. Failures open the error dialog, except those of the reads. */
@Injectable({ providedIn: 'root' })
export class FrimInstallationService {
  private readonly rest = inject(RestClient);
  private readonly compatibility = inject(CompatibilityService);

  /** False where the phone app has to install the device with screens of its own. */
  supportsFrimWiFiSetupInWebView(deviceType: string): boolean {
    return deviceType === DeviceType.Uj71
      ? this.compatibility.supportsFrimUj71WiFiSetup()
      : this.compatibility.supportsFrimWebviewInstallation();
  }

  supportsFrimPhotoInWebview(): boolean {
    return this.compatibility.supportsFrimWebviewPhoto();
  }

  createInstallation(serialNo: string, authCode: string): Observable<FrimInstallation> {
    return this.rest.post('home', ['installations'], { serialNo, authCode }, { dialog: true, creates: true });
  }

  findInstallation(id: FrimId): Observable<FrimInstallation | undefined> {
    return this.rest
      .get<FrimInstallation[]>('home', ['installations'])
      .pipe(map((installations) => installations.find((installation) => installation.id === id)));
  }

  restartAcSetup(installationId: number): Observable<unknown> {
    return this.post(['installations', installationId, 'restart']);
  }

  branchSwitchRestart(installationId: number, branch: FrimBranch): Observable<unknown> {
    return this.post(['installations', installationId, 'branch'], { branch });
  }

  confirmDeviceConnected(id: FrimId): StepResult {
    return this.post(['installations', id, 'confirm', 'deviceConnected']);
  }

  confirmFirmwareUpdate(id: FrimId): StepResult {
    return this.post(['installations', id, 'confirm', 'firmwareUpdate']);
  }

  confirmIrRecognition(id: FrimId): StepResult {
    return this.post(['installations', id, 'confirm', 'irRecognition']);
  }

  confirmDriverUpload(id: FrimId): StepResult {
    return this.post(['installations', id, 'confirm', 'driverUpload']);
  }

  confirmClcRecording(id: FrimId): StepResult {
    return this.post(['installations', id, 'confirm', 'clcRecording']);
  }

  confirmDevicePosition(id: FrimId): StepResult {
    return this.post(['installations', id, 'confirm', 'devicePosition']);
  }

  updateAcSpecs(id: FrimId, modelName: string | null, temperatureUnit: RemoteControlUnit): StepResult {
    const specs = { modelName, remoteControl: { temperatureUnit } };
    return this.rest.put('home', ['installations', id, 'acSpecs'], specs, { dialog: true });
  }

  uploadAcRemotePicture(id: FrimId, picture: File): Observable<unknown> {
    const form = new FormData();
    form.append('file', picture);
    return this.post(['installations', id, 'acRemotePicture'], form);
  }

  getFirmwareStatus(id: FrimId): Observable<FirmwareStatus> {
    return this.rest.get('home', ['installations', id, 'firmwareStatus']);
  }

  getDriverUploadState(id: FrimId): Observable<DriverUploadState> {
    return this.rest.get('home', ['installations', id, 'driverUpload']);
  }

  /** The control listens for one signal of the remote control. */
  startIrRecognition(id: FrimId): Observable<unknown> {
    return this.post(['installations', id, 'irRecognition']);
  }

  getIrRecognition(id: FrimId): Observable<IrRecognition> {
    return this.rest.get('home', ['installations', id, 'irRecognition']);
  }

  initializeAcModeRecording(
    id: RecordingId,
    mode: RecordingMode,
    temperature: number,
  ): Observable<{ runs: AcModeRecordingRun[] }> {
    return this.post(recording(id, mode), { temperature });
  }

  startAcModeRecording(id: RecordingId, mode: RecordingMode): Observable<unknown> {
    return this.post([...recording(id, mode), 'start']);
  }

  restartAcModeRecordingStep(id: RecordingId, mode: RecordingMode, index: number): Observable<unknown> {
    return this.post([...recording(id, mode), 'restartStep'], { index });
  }

  getAcModeRecordingRun(id: RecordingId, mode: RecordingMode): Observable<AcModeRecordingRun> {
    return this.rest.get('home', [...recording(id, mode), 'run']);
  }

  testAcModeRecording(id: RecordingId, mode: RecordingMode, value: 'ON' | 'OFF'): Observable<unknown> {
    return this.post([...recording(id, mode), 'test'], { value });
  }

  startSendingSignalsToAc(serialNo: string): Observable<unknown> {
    return this.post(['devices', serialNo, 'acSignals']);
  }

  stopSendingSignalsToAc(serialNo: string): Observable<unknown> {
    return this.rest.delete('home', ['devices', serialNo, 'acSignals'], { dialog: true });
  }

  private post<T>(segments: FrimId[], body: unknown = {}): Observable<T> {
    return this.rest.post('home', segments, body, { dialog: true });
  }
}
