import type { Device } from './device';

export type FrimInstallationState =
  | 'CONNECT_WIFI'
  | 'UPDATE_FW'
  | 'UPDATE_LEGACY_FW'
  | 'SETUP_AC_COMMAND_MATCHING'
  | 'UPLOAD_COMMAND_TABLE'
  | 'AC_SPECS'
  | 'SETUP_AC_CLC_RECORDING'
  | 'POSITION_DEVICE'
  | 'COMPLETED'
  | 'NOT_COMPATIBLE';

export type RemoteControlUnit = 'CELSIUS' | 'FAHRENHEIT';
export type RecordingMode = 'COOL' | 'HEAT';
export type FrimId = number | string;

/** The backend's record of bringing one air-conditioning control, the first of `devices`, into service. */
export interface FrimInstallation {
  id: FrimId;
  state: FrimInstallationState;
  devices: Device[];
  acInstallationInformation?: {
    acSettingCommandSetRecording?: { id: FrimId };
    acSpecs?: { remoteControl?: { temperatureUnit?: RemoteControlUnit } };
  };
}

export interface FrimInstallationStepResult {
  installation: FrimInstallation;
}

export interface FirmwareStatus {
  requireUpdate: boolean;
}

export interface DriverUploadState {
  /** "FINISHED", "FAILED", or anything else while the upload runs. */
  state: string;
}

/** What the control has made of the signal of a remote control. */
export interface IrRecognition {
  state: 'LISTENING' | 'NO_SIGNAL' | 'KNOWN_MODEL' | 'UNKNOWN_MODEL';
}

/** The commands of one mode that the control learns from the remote control. */
export interface AcModeRecordingRun {
  steps: {
    /** "FINISHED", "FAILED", or anything else while the step waits or records. */
    recordingState: string;
    keyToPressToRecordThisCommand: string;
  }[];
}

export const remoteControlUnit = (installation: FrimInstallation | undefined): RemoteControlUnit =>
  installation?.acInstallationInformation?.acSpecs?.remoteControl?.temperatureUnit === 'FAHRENHEIT'
    ? 'FAHRENHEIT'
    : 'CELSIUS';
