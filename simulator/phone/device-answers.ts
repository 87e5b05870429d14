// This function runs in the browser: its text becomes part of a script, so it holds all that it uses.
import type { MobileMessageResult, ToHost } from '../../src/app/host/bridge/host-messages.ts';
import type { PhoneOptions, Push, Reply } from './bridge.ts';
import type { SetupFailure } from './device-setup.ts';

/**
 * Each answer is a whole reply with its own success flag, or a promise of one, unlike the bare
 * payloads of the other reactions.
 */
export type DeviceAnswers = { [Name in keyof ToHost]?: (payload: ToHost[Name]['payload']) => Reply };

/** The phone plays the device that is being set up: all of it takes a while, and succeeds unless it is told to fail. */
export function makeDeviceAnswers(page: Window, { os, version, user }: PhoneOptions, push: Push): DeviceAnswers {
  const NETWORKS = [
    { ssid: 'Elm House', type: 'WPA2' },
    { ssid: 'Elm House Garden', type: 'WPA3' },
    { ssid: 'Neighbours <b>5 GHz</b> 🐝', type: 'WPA2' },
    { ssid: 'Corner Café', type: 'OPEN' },
  ];
  const DENIED = 'NETWORK_PERMISSION_DENIED';
  const ACCEPTED = { success: true };

  // Somebody who watches the phone's page needs time to read; tests do not.
  const pause = () => new Promise((resolve) => page.setTimeout(resolve, page.frameElement ? 1800 : 150));
  // The outer success says that the call itself worked. An outcome that failed travels inside the
  // payload, with a success flag of its own.
  const afterPause = async (payload: unknown): Promise<MobileMessageResult> => {
    await pause();
    return { success: true, payload };
  };
  // Replies before the work is done; the outcome reaches the application later through push.
  const inBackground = (work: () => Promise<void>) => {
    void work();
    return ACCEPTED;
  };

  /** Uses up the chosen failure if this attempt can fail in that way. */
  const takeFailure = <Failure extends SetupFailure>(...possible: Failure[]): Failure | undefined => {
    // The storage holds one name at a time. With "thread" chosen, listNetworks finds no match here
    // and leaves it for the joining of the Thread network.
    const failure = possible.find((name) => name === page.localStorage.getItem('simulatorSetupFailure'));
    if (failure) page.localStorage.removeItem('simulatorSetupFailure');
    return failure;
  };
  // Returns the promise of the request, so that callers can hold back their news of success until
  // the server has answered.
  const tellBackend = (serial: string, network: 'wifi' | 'thread') =>
    page.fetch(`/phone/device-online?${new URLSearchParams({ user, serial, network })}`, { method: 'POST' });

  const listNetworks = (): Reply => {
    // Two of these failures reject the call at once. "no-networks" is a success with an empty
    // list, after the usual pause.
    const failure = takeFailure('no-permission', 'connection-lost', 'no-networks');
    if (failure === 'no-permission') return { success: false, failureReason: DENIED };
    if (failure === 'connection-lost') return { success: false, failureReason: 'CONNECTION_LOST' };
    return afterPause(failure ? [] : NETWORKS);
  };

  const joinDevice = async (deviceSerial: string) => {
    // Taken before the pause, so that a second attempt in the meantime cannot use up the same
    // failure.
    const success = !takeFailure('not-found');
    await pause();
    return { deviceSerial, success };
  };

  // Sends the stages one by one with a pause after each. A failure ends the run after the first
  // stage: commissioning then reports CONNECTING and FAILED, and JOINING_NETWORK is left out.
  const joinThread = (message: string, deviceSerial: string, stages: string[], failure?: SetupFailure) =>
    inBackground(async () => {
      for (const state of stages) {
        push(message, { deviceSerial, state });
        await pause();
        if (failure)
          return push(message, {
            deviceSerial,
            state: failure === 'no-permission' ? DENIED : 'FAILED',
            success: false,
          });
      }
      // The backend must know the device before the application hears CONNECTED and may look for
      // it there.
      await tellBackend(deviceSerial, 'thread');
      push(message, { deviceSerial, state: 'CONNECTED', success: true });
    });

  return {
    // From Android 10 on, the reply itself waits for the outcome and is marked with asyncResponse.
    // Other phones get an immediate success and then a message. parseInt reads "10.1" as 10.
    connectToWifiDevice: ({ deviceSerial }) =>
      os === 'ANDROID' && parseInt(version) >= 10
        ? joinDevice(deviceSerial).then((outcome) => ({ ...outcome, asyncResponse: true }))
        : inBackground(async () => push('connectToWifiDeviceState', await joinDevice(deviceSerial))),
    connectToFrimDevice: ({ deviceSerial }) =>
      inBackground(async () => push('connectToFrimDeviceState', await joinDevice(deviceSerial))),
    loadWifiNetworksFromWifiDevice: listNetworks,
    loadWifiNetworksFromFrimDevice: listNetworks,

    pushWifiCredentials: async ({ deviceSerial, password }) => {
      // The password "wrong" fails every time and leaves a chosen failure in place, because
      // takeFailure is not called.
      const failure = password === 'wrong' ? 'wrong-password' : takeFailure('wrong-password', 'connection-lost');
      if (failure === 'connection-lost') return afterPause({ success: false, reason: 'CONNECTION_LOST' });
      // Nobody asks an air-conditioning control whether it has joined: it just turns up at the backend.
      if (!failure && deviceSerial.startsWith('UJ') && !takeFailure('not-joined'))
        void pause()
          .then(pause)
          .then(() => tellBackend(deviceSerial, 'wifi'));
      // This reply takes one pause and the report to the backend above waits for two, so the
      // application hears first. With "not-joined" the reply is still a success, but the device
      // does not turn up.
      return afterPause({ success: !failure });
    },
    checkDeviceJoinedWifi: async ({ deviceSerial }) => {
      const failure = takeFailure('not-joined', 'not-found', 'no-permission');
      // On success the backend is told before the reply goes out, so the device is online there by
      // the time the application continues.
      if (!failure) await tellBackend(deviceSerial, 'wifi');
      return afterPause({ success: !failure, reason: failure === 'no-permission' ? DENIED : undefined });
    },

    scanForBluetoothDevice: () => {
      const failure = takeFailure('not-found', 'no-permission', 'no-location');
      // "not-found", like no failure at all, has no entry here and leaves the permission type
      // undefined.
      const missingPermissionType = { 'no-permission': 'bluetooth', 'no-location': 'location' }[failure as string];
      return afterPause({ found: !failure, missingPermissionType });
    },
    configureThreadNetwork: ({ deviceSerial }) => {
      // Of these four, "no-permission" is reported as a denied permission and the others as
      // FAILED.
      const failure = takeFailure('thread', 'not-found', 'no-permission', 'connection-lost');
      return joinThread('threadNetworkState', deviceSerial, ['CONNECTING'], failure);
    },
    commissionMatterDevice: ({ serialNumber }) => {
      const failure = takeFailure('thread', 'not-found', 'no-permission', 'connection-lost');
      return joinThread('matterCommissioningState', serialNumber, ['CONNECTING', 'JOINING_NETWORK'], failure);
    },
  };
}
