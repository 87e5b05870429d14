import type { AcModeRecordingRun, FrimInstallationState } from '../../src/app/core/devices/frim-installation.ts';
import type { Device, Open } from './model.ts';

/** What an installation meets. "no-signal" and the two that fail happen once for each time that they are listed. */
type Trouble = 'old-firmware' | 'no-signal' | 'unknown-remote' | 'incompatible' | 'upload-fails' | 'recording-fails';

export interface AcInstallation extends Open {
  id: number;
  state: FrimInstallationState;
  branch: 'THERMOSTATIC' | 'NON_THERMOSTATIC';
  devices: Device[];
  acInstallationInformation: { acSettingCommandSetRecording: { id: string }; acSpecs: Open };
  troubles?: Trouble[];
  /** How often the client has asked about what runs in this state. */
  looks?: number;
  runs?: Record<string, AcModeRecordingRun>;
}

export const acInstallation = (id: number, control: Device, given: Partial<AcInstallation>): AcInstallation => ({
  id,
  state: 'CONNECT_WIFI',
  branch: 'NON_THERMOSTATIC',
  devices: [control],
  acInstallationInformation: {
    acSettingCommandSetRecording: { id: `recording-${id}` },
    acSpecs: { remoteControl: { temperatureUnit: 'CELSIUS' } },
  },
  ...given,
});

export const hasTrouble = ({ troubles }: AcInstallation, trouble: Trouble): boolean => !!troubles?.includes(trouble);

export function takeTrouble({ troubles = [] }: AcInstallation, trouble: Trouble): boolean {
  const index = troubles.indexOf(trouble);
  if (index >= 0) troubles.splice(index, 1);
  return index >= 0;
}
