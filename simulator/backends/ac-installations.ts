import type { Device, Home, Open } from '../homes/model.ts';
import { room as makeRoom, schedule } from '../fixtures/rooms.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';
import { oneOf } from '../http/shape.ts';
import { addDevice, knownDeviceType, moveToNewRoom } from './devices.ts';

/** The steps that bring an air-conditioning control into service, and what confirms each. */
const STEPS = [
  { state: 'CONNECT_WIFI', confirmedBy: 'deviceConnected' },
  { state: 'UPDATE_FW', confirmedBy: 'firmwareUpdate' },
  { state: 'AC_SPECS', confirmedBy: 'acSpecs' },
  { state: 'SETUP_AC_COMMAND_MATCHING', confirmedBy: 'irRecognition' },
  { state: 'UPLOAD_COMMAND_TABLE', confirmedBy: 'driverUpload' },
  { state: 'POSITION_DEVICE', confirmedBy: 'devicePosition' },
  { state: 'COMPLETED', confirmedBy: '' },
];
const RECORDING = 'SETUP_AC_CLC_RECORDING';
const KEYS = ['ON', 'TEMPERATURE_UP', 'OFF'];

interface Run extends Open {
  steps: { recordingState: string; keyToPressToRecordThisCommand: string }[];
}

const newRun = (temperature: unknown): Run => ({
  temperature,
  steps: KEYS.map((key) => ({ recordingState: 'NOT_RECORDED', keyToPressToRecordThisCommand: key })),
});

/** The next step: the one after the last confirmed, with a recording in thermostat mode. */
function advance(installation: Open, step: string): void {
  const index = STEPS.findIndex(({ state }) => state === installation['state']);
  const isExpected = installation['state'] === RECORDING ? step === 'clcRecording' : STEPS[index]?.confirmedBy === step;
  if (!isExpected) throw new Refusal(409, 'wrongStep', `The installation waits for another step than "${step}".`);
  const wantsRecording = installation['branch'] === 'THERMOSTATIC' && step === 'acSpecs';
  installation['state'] = wantsRecording
    ? RECORDING
    : step === 'clcRecording'
      ? 'POSITION_DEVICE'
      : STEPS[index + 1].state;
}

/** The air conditioning becomes a room once its control works. */
function giveRoom(home: Home, installation: Open, now: number): void {
  const [device] = installation['devices'] as Device[];
  if (device.roomId !== null) return;
  const { id, name } = moveToNewRoom(home, device, 'Air conditioning', now);
  home.rooms[id] = makeRoom(now, { id, name, type: 'AIR_CONDITIONING', schedule: schedule([['00:00', null]]) });
}

/** Brings air-conditioning controls into service, one confirmed step after the other. */
export function acInstallations(api: Api): void {
  const path = '/installations';
  const of = ({ home, params }: Call<unknown>): Open =>
    found(
      home.installations.find(({ id }) => String(id) === params['id']),
      'installation',
    );
  const confirm = (call: Call<unknown>, step: string) => {
    const installation = of(call);
    advance(installation, step);
    if (installation['state'] === 'COMPLETED') giveRoom(call.home, installation, call.now);
    return { installation };
  };
  const restart = (installation: Open, branch: string) => Object.assign(installation, { branch, state: 'AC_SPECS' });

  api.get(path, ({ home }) => home.installations);
  api.post(path, { serialNo: 'string', authCode: 'string' }, ({ home, body, now, reply }) => {
    const deviceType = found(knownDeviceType(body.serialNo, body.authCode), 'device');
    if (!deviceType.startsWith('UJ')) throw new Refusal(422, 'wrongDeviceType', 'This is no air-conditioning control.');
    const device = home.devices[body.serialNo] ?? addDevice(home, body.serialNo, now);
    const id = home.installations.length + 1;
    const installation = {
      id,
      state: STEPS[0].state,
      branch: 'NON_THERMOSTATIC',
      devices: [device],
      acInstallationInformation: {
        acSettingCommandSetRecording: { id: `recording-${id}` },
        acSpecs: { remoteControl: { temperatureUnit: 'CELSIUS' } },
      },
    };
    home.installations.push(installation);
    reply.code(201);
    return installation;
  });

  api.post(`${path}/:id/confirm/:step`, 'any', (call) => confirm(call, call.params['step']));
  api.put(`${path}/:id/acSpecs`, 'record', (call) => confirm(call, 'acSpecs'));
  api.post(`${path}/:id/acRemotePicture`, 'any', (call) => void of(call));
  api.post(`${path}/:id/restart`, 'any', (call) => void restart(of(call), 'NON_THERMOSTATIC'));
  api.post(`${path}/:id/branch`, { branch: oneOf('THERMOSTATIC', 'NON_THERMOSTATIC') }, (call) => {
    restart(of(call), call.body.branch);
  });
  api.get(`${path}/:id/firmwareStatus`, (call) => ({ requireUpdate: of(call)['state'] === 'UPDATE_LEGACY_FW' }));
  api.get(`${path}/:id/driverUpload`, (call) => ({ state: of(call) && 'FINISHED' }));

  api.post('/devices/:serialNo/acSignals', 'any', () => undefined);
  api.delete('/devices/:serialNo/acSignals', () => undefined);
  recordings(api);
}

/** The commands of the remote control that the device learns, key by key; each look finds one more of them learnt. */
function recordings(api: Api): void {
  const path = '/acRecordings/:recording/:mode';
  const runsOf = ({ home, params }: Call<unknown>): Record<string, Run> => {
    const installation = home.installations.find((entry) => recordingIdOf(entry) === params['recording']);
    return (found(installation, 'recording')['runs'] ??= {}) as Record<string, Run>;
  };
  const runOf = (call: Call<unknown>) => found(runsOf(call)[call.params['mode']], 'recording run');

  api.post(path, { temperature: 'any' }, (call) => {
    const run = newRun(call.body.temperature);
    runsOf(call)[call.params['mode']] = run;
    return { runs: [run] };
  });
  api.post(`${path}/start`, 'any', (call) => {
    runOf(call).steps[0].recordingState = 'RECORDING';
  });
  api.post(`${path}/restartStep`, { index: 'integer' }, (call) => {
    found(runOf(call).steps[call.body.index], 'step').recordingState = 'RECORDING';
  });
  api.get(`${path}/run`, (call) => {
    const run = runOf(call);
    const index = run.steps.findIndex(({ recordingState }) => recordingState === 'RECORDING');
    const answer = structuredClone(run);
    if (index >= 0) {
      run.steps[index].recordingState = 'RECORDED';
      if (run.steps[index + 1]?.recordingState === 'NOT_RECORDED') run.steps[index + 1].recordingState = 'RECORDING';
    }
    return answer;
  });
  api.post(`${path}/test`, { value: oneOf('ON', 'OFF') }, () => undefined);
}

const recordingIdOf = (installation: Open): string =>
  (installation['acInstallationInformation'] as { acSettingCommandSetRecording: { id: string } })
    .acSettingCommandSetRecording.id;
