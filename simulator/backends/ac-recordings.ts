/*
 * Simulates learning the keys of a remote control. Runs are kept on the installation that owns the
 * recording, one for each mode in the path. A run has to be created by the first POST before it
 * can be started, restarted or looked at, and each look at it may move it on by one step.
 */
import { type AcInstallation, takeTrouble } from '../homes/ac-installation.ts';
import type { Api, Call } from '../http/api.ts';
import { found } from '../http/refusal.ts';
import { oneOf } from '../http/shape.ts';

/**
 * Builds new step objects for every run, since the handlers change them in place.
 */
const newRun = () => ({
  steps: ['POWER_ON', 'POWER_OFF', 'POWER_ON', 'POWER_OFF'].map((key) => ({
    recordingState: 'WAITING',
    keyToPressToRecordThisCommand: key,
  })),
});

/** The commands of the remote control that the device learns, key by key; each look finds one more of them learnt. */
export function acRecordings(api: Api): void {
  const path = '/acRecordings/:recording/:mode';
  const of = ({ home, params }: Call<unknown>) =>
    found(
      (home.installations as AcInstallation[]).find(
        (entry) => entry.acInstallationInformation?.acSettingCommandSetRecording.id === params['recording'],
      ),
      'recording',
    );
  const runOf = (call: Call<unknown>) => found(of(call).runs?.[call.params['mode']], 'recording run');

  api.post(path, { temperature: 'number' }, (call) => {
    (of(call).runs ??= {})[call.params['mode']] = newRun();
    return { runs: [runOf(call)] };
  });
  api.post(`${path}/start`, 'any', (call) => {
    // Keeps the run object but swaps its steps, so starting again discards earlier progress.
    Object.assign(runOf(call), newRun()).steps[0].recordingState = 'RECORDING';
  });
  api.post(`${path}/restartStep`, { index: 'integer' }, (call) => {
    found(runOf(call).steps[call.body.index], 'step').recordingState = 'RECORDING';
  });
  api.get(`${path}/run`, (call) => {
    const { steps } = runOf(call);
    const index = steps.findIndex(({ recordingState }) => recordingState === 'RECORDING');
    // Only the second key can fail. No step is RECORDING after that, so further looks change
    // nothing until restartStep picks one.
    if (index === 1 && takeTrouble(of(call), 'recording-fails')) {
      steps[index].recordingState = 'FAILED';
    } else if (index >= 0) {
      steps[index].recordingState = 'FINISHED';
      // The last step has no successor; the run then rests with findIndex at -1.
      if (steps[index + 1]) steps[index + 1].recordingState = 'RECORDING';
    }
    return { steps };
  });
  api.post(`${path}/test`, { value: oneOf('ON', 'OFF') }, (call) => void runOf(call));
}
