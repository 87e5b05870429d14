/*
 * Simulates bringing air-conditioning controls into service as a small state machine. A POST
 * creates an installation in home.installations, and each confirmed step moves its state on until
 * COMPLETED, when the control gets its room and driver. The polled answers for firmware, upload
 * and remote recognition only count looks on the installation; the state itself waits for the
 * matching confirmation. Handlers change the stored objects in place, so they have to fetch them
 * through installationsOf, which also refreshes their devices. The recording endpoints are
 * registered last and work on the same installations.
 */
import type { FrimInstallationState as State } from '../../src/app/core/devices/frim-installation.ts';
import { room as makeRoom, schedule } from '../fixtures/rooms.ts';
import { type AcInstallation, acInstallation, hasTrouble, takeTrouble } from '../homes/ac-installation.ts';
import type { Home } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';
import { oneOf, orNull } from '../http/shape.ts';
import { acRecordings } from './ac-recordings.ts';
import { addDevice, knownDeviceType, moveToNewRoom } from './devices.ts';

/** Updates, uploads and the wait for a signal end at this look, so that they can be watched. */
const LOOKS_UNTIL_DONE = 3;

/**
 * Asking counts as a look and changes the answer: with a limit of 3, the first two calls return
 * false and the third returns true. It stays true until confirm or a new irRecognition sets looks
 * back to 0.
 */
function isDone(installation: AcInstallation): boolean {
  installation.looks = (installation.looks ?? 0) + 1;
  return installation.looks >= LOOKS_UNTIL_DONE;
}

/**
 * Serves the end of the connection and firmware steps as well as a restart, which therefore goes
 * back neither to CONNECT_WIFI nor to an update.
 */
function firstState(installation: AcInstallation): State {
  return installation.branch === 'THERMOSTATIC' ? 'AC_SPECS' : 'SETUP_AC_COMMAND_MATCHING';
}

/** The state after a confirmed step, or nothing if the installation does not wait for that step. */
function stateAfter(installation: AcInstallation, step: string): State | undefined {
  // State and step form one key, so a step counts only in the state that waits for it: "AC_SPECS
  // acSpecs" leads on, while "POSITION_DEVICE acSpecs" falls through to the default.
  switch (`${installation.state} ${step}`) {
    case 'CONNECT_WIFI deviceConnected':
      if (!hasTrouble(installation, 'old-firmware')) return firstState(installation);
      // Both update states are left by the same firmwareUpdate step.
      return installation.devices[0].deviceType === 'UJ71' ? 'UPDATE_LEGACY_FW' : 'UPDATE_FW';
    case 'UPDATE_FW firmwareUpdate':
    case 'UPDATE_LEGACY_FW firmwareUpdate':
      return firstState(installation);
    case 'SETUP_AC_COMMAND_MATCHING irRecognition':
      if (!hasTrouble(installation, 'unknown-remote')) return 'UPLOAD_COMMAND_TABLE';
      // Commands that nobody knows can still be recorded.
      installation.branch = 'THERMOSTATIC';
      // The branch set just before takes effect one step later: confirming acSpecs then leads to
      // SETUP_AC_CLC_RECORDING instead of back to command matching.
      return 'AC_SPECS';
    case 'AC_SPECS acSpecs':
      // No step leads out of NOT_COMPATIBLE; only a restart or a choice of branch does.
      if (hasTrouble(installation, 'incompatible')) return 'NOT_COMPATIBLE';
      return installation.branch === 'THERMOSTATIC' ? 'SETUP_AC_CLC_RECORDING' : 'SETUP_AC_COMMAND_MATCHING';
    case 'UPLOAD_COMMAND_TABLE driverUpload':
    case 'SETUP_AC_CLC_RECORDING clcRecording':
      return 'POSITION_DEVICE';
    case 'POSITION_DEVICE devicePosition':
      // COMPLETED has no case of its own, so a repeated confirmation is refused and the room is
      // not set up twice.
      return 'COMPLETED';
    default:
      // confirm turns this into a 409 refusal.
      return undefined;
  }
}

/** The air conditioning becomes a room once its control works, and runs in the mode that was set up. */
function putIntoService(home: Home, { devices: [device], branch }: AcInstallation, now: number): void {
  // A control that already has a room keeps it, and only the driver fields below change. Otherwise
  // moveToNewRoom must have set device.roomId by the time the room is looked up again.
  if (device.roomId === null) {
    const { id, name } = moveToNewRoom(home, device, 'Air conditioning', now);
    home.rooms[id] = makeRoom(now, { id, name, type: 'AIR_CONDITIONING', schedule: schedule([['00:00', null]]) });
    const wirelessRemote = { deviceType: device.deviceType };
    Object.assign(home.rooms[id].control, { complexDriverPresent: false, clcDriverPresent: false, wirelessRemote });
  }
  const { control } = home.rooms[device.roomId!];
  const isThermostat = branch === 'THERMOSTATIC';
  // Only the flag of the chosen branch is raised; the other one keeps its value, which is false in
  // a new room.
  control[isThermostat ? 'clcDriverPresent' : 'complexDriverPresent'] = true;
  // The copy keeps the other driver fields and replaces the type; if there is no driver yet, the
  // type is all it holds.
  control['driver'] = { ...(control['driver'] as object), type: isThermostat ? 'CLOSED_LOOP_CONTROL' : 'COMPLEX' };
}

/** Installations hold their devices as the home has them now. */
function installationsOf(home: Home): AcInstallation[] {
  const installations = home.installations as AcInstallation[];
  // Replaces each stored device by the home's object with the same serial number, because confirm
  // reads its connection and putIntoService its room. A device that the home no longer has stays
  // as it was last known.
  for (const entry of installations)
    entry.devices = entry.devices.map((device) => home.devices[device.serialNo] ?? device);
  return installations;
}

/** Brings air-conditioning controls into service, one confirmed step after the other. */
export function acInstallations(api: Api): void {
  const path = '/installations';
  // Ids are numbers while the path delivers text, so they are compared as strings.
  const of = ({ home, params }: Call<unknown>) =>
    found(
      installationsOf(home).find(({ id }) => String(id) === params['id']),
      'installation',
    );
  const confirm = (call: Call<unknown>, step: string) => {
    const installation = of(call);
    // Only this step depends on the connection; the later ones do not ask for it.
    if (step === 'deviceConnected' && !installation.devices[0].connectionState.value)
      throw new Refusal(409, 'deviceOffline', 'The control has not connected yet.');
    const state = stateAfter(installation, step);
    if (!state) throw new Refusal(409, 'wrongStep', `The installation waits for another step than "${step}".`);
    // Resetting looks makes the wait in the next state start from the beginning.
    Object.assign(installation, { state, looks: 0 });
    if (state === 'COMPLETED') putIntoService(call.home, installation, call.now);
    return { installation };
  };
  const restart = (installation: AcInstallation, branch: AcInstallation['branch']) => {
    // The branch has to be set first, because firstState reads it.
    installation.branch = branch;
    installation.state = firstState(installation);
  };

  api.get(path, ({ home }) => installationsOf(home));
  api.post(path, { serialNo: 'string', authCode: 'string' }, ({ home, body, now, reply }) => {
    const deviceType = found(knownDeviceType(body.serialNo, body.authCode), 'device');
    if (!deviceType.startsWith('UJ')) throw new Refusal(422, 'wrongDeviceType', 'This is no air-conditioning control.');
    // A device that the home already knows is used again, and with it the room it may have.
    const device = home.devices[body.serialNo] ?? addDevice(home, body.serialNo, now);
    // One above the highest id: 2 and 5 give 6. The 0 makes the first id 1 when the list is empty.
    const id = Math.max(0, ...installationsOf(home).map((entry) => entry.id)) + 1;
    const installation = acInstallation(id, device, { troubles: ['old-firmware'] });
    // A control that was removed and is added again starts from the beginning.
    const others = installationsOf(home).filter(({ devices }) => devices[0]?.serialNo !== device.serialNo);
    // The id was chosen while the old entry still counted, so a control added again gets a new
    // one: if its installation 1 was the only one, the new one is 2.
    home.installations = [...others, installation];
    reply.code(201);
    return installation;
  });

  api.post(`${path}/:id/confirm/:step`, 'any', (call) => confirm(call, call.params['step']));
  const specs = {
    modelName: orNull('string'),
    remoteControl: { temperatureUnit: oneOf('CELSIUS', 'FAHRENHEIT') },
  } as const;
  api.put(`${path}/:id/acSpecs`, specs, (call) => {
    of(call).acInstallationInformation.acSpecs = call.body;
    return confirm(call, 'acSpecs');
  });
  api.post(`${path}/:id/acRemotePicture`, 'any', (call) => void of(call));
  api.post(`${path}/:id/restart`, 'any', (call) => restart(of(call), 'NON_THERMOSTATIC'));
  api.post(`${path}/:id/branch`, { branch: oneOf('THERMOSTATIC', 'NON_THERMOSTATIC') }, (call) =>
    restart(of(call), call.body.branch),
  );

  // With every request a look, three requests in a row answer true, true and false. The state
  // moves on only when firmwareUpdate is confirmed.
  api.get(`${path}/:id/firmwareStatus`, (call) => ({ requireUpdate: !isDone(of(call)) }));
  api.get(`${path}/:id/driverUpload`, (call) => {
    const installation = of(call);
    if (!isDone(installation)) return { state: 'UPLOADING' };
    // The trouble is asked for only once the upload is done, so the looks before that report
    // UPLOADING in either case.
    return { state: takeTrouble(installation, 'upload-fails') ? 'FAILED' : 'FINISHED' };
  });
  // Listening again starts a new count, so the next two looks report LISTENING.
  api.post(`${path}/:id/irRecognition`, 'any', (call) => void (of(call).looks = 0));
  api.get(`${path}/:id/irRecognition`, (call) => {
    const installation = of(call);
    if (!isDone(installation)) return { state: 'LISTENING' };
    if (takeTrouble(installation, 'no-signal')) return { state: 'NO_SIGNAL' };
    return { state: hasTrouble(installation, 'unknown-remote') ? 'UNKNOWN_MODEL' : 'KNOWN_MODEL' };
  });

  api.post('/devices/:serialNo/acSignals', 'any', () => undefined);
  api.delete('/devices/:serialNo/acSignals', () => undefined);
  acRecordings(api);
}
