/*
 * Plays the service that looks up devices, adds them to a home and removes them. Each request
 * builds its functions around the world and the first home of the signed-in user, and changes go
 * straight into that home. Labels are checked by typeOf, then ownership and the product line
 * decide whether a device may move in. Expected refusals are returned as typed answers and not
 * thrown, so the client tells them apart by __typename.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { addDevice, homeOfDevice, knownDeviceType, moveToNewRoom, removeDevice } from '../backends/devices.ts';
import { devicesOf } from '../backends/zones.ts';
import { BOX_PARTNER, boxedDevice, passcodeOf } from '../box/devices.ts';
import { isLumoModel, makeDevice } from '../homes/device-types.ts';
import { isLumo, type Home } from '../homes/model.ts';
import { signedInUser } from '../http/api.ts';
import type { World } from '../worlds/world.ts';
import { graphqlEndpoint } from './endpoint.ts';

/**
 * Tested against the device type. The families listed here are reported as "tbrs" in the
 * connection status.
 */
const ROUTERS = /^(NV72|FZ74|JT74|ZP74)/;

const answer = (__typename: string, rest: object = {}) => ({ __typename, ...rest });
const failure = (__typename: string, message: string) => answer(__typename, { message });
const NOT_FOUND = failure('DeviceNotFoundError', 'There is no device with this serial number and code.');

/**
 * The extra device is the bridge, which has no room of its own: three prepared rooms make four
 * devices.
 */
const totals = (rooms: unknown[]) => ({ totalRooms: rooms.length, totalDevices: rooms.length + 1 });

interface Label {
  serial: string;
  authCode?: string;
  passcode?: number;
}

/** A device from the box has one right code. */
function typeOf({ serial, authCode, passcode }: Label): string | undefined {
  // A Matter device may arrive with a numeric passcode, hence the conversion to text. For the code
  // 16130013013 the passcode 16130013 is right, while a four-digit code is compared whole.
  const code = String(authCode ?? passcode ?? '');
  const boxed = boxedDevice(serial);
  // A wrong code for a boxed device ends here. A serial from outside the box is left to
  // knownDeviceType.
  return boxed && passcodeOf(boxed) !== code ? undefined : knownDeviceType(serial, code);
}

/** What the home's partner, or the one who sold the device, still has to ask. */
function pendingConsents(home: Home | undefined, serial: string) {
  const required = home?.details['consentRequired'] as { partner: string } | null | undefined;
  const granted = home?.details['consentGranted'] as { partner: string; additionalConsents?: string[] } | null;
  // The home's own partner comes first. Until that consent is granted, those of the device are
  // held back.
  if (required && !granted) return [answer('DataSharingConsent', required)];
  // Consent counts only if it went to the partner of the box. Data sharing is then covered, while
  // remote monitoring needs at least one additional consent, whichever it is.
  const isGranted = (consent: string) =>
    granted?.partner === BOX_PARTNER && (consent === 'DataSharingConsent' || !!granted.additionalConsents?.length);
  return (boxedDevice(serial)?.consents ?? [])
    .filter((consent) => !isGranted(consent))
    .map((consent) => answer(consent, { partner: BOX_PARTNER }));
}

/**
 * A home in this world outweighs the box's record, which is read only while nobody here owns the
 * device. If the owner holds this device and nothing else, the answer is DeviceInBridgeOnlyHome,
 * which still allows a move.
 */
function ownership(world: World, home: Home | undefined, serial: string) {
  const owner = homeOfDevice(world, serial);
  if (!owner) return answer(boxedDevice(serial)?.ownership ?? 'DeviceUnregistered');
  if (owner === home) return answer('DeviceInCurrentHome');
  return answer(Object.keys(owner.devices).length === 1 ? 'DeviceInBridgeOnlyHome' : 'DeviceInDifferentHome');
}

function registration(world: World, home: Home | undefined) {
  // Stays undefined without a home or without a bridge of this type, and the lookup then reports
  // BridgeLumoNotFound.
  const bridge = home && Object.values(home.devices).find(({ deviceType }) => deviceType === 'NV72');

  const info = (label: Label) => {
    if (boxedDevice(label.serial)?.isUnsupported) return failure('UnsupportedDeviceError', 'This model is too old.');
    const deviceType = typeOf(label);
    if (!deviceType) return NOT_FOUND;
    return answer('DeviceRegistrationInfo', {
      deviceSerial: label.serial,
      deviceType,
      ownership: ownership(world, home, label.serial),
      pendingConsents: pendingConsents(home, label.serial),
      homeHasBridgeLumo: bridge
        ? answer('BridgeLumoFound', { serialNumber: bridge.serialNo })
        : failure('BridgeLumoNotFound', 'The home has no bridge of the Lumo line.'),
    });
  };

  // All refusals come before the device is moved, so a refused device stays where it was.
  const add = (label: Label) => {
    const deviceType = typeOf(label);
    if (!deviceType || !home) return NOT_FOUND;
    const owner = homeOfDevice(world, label.serial);
    const added = answer('AddDeviceSuccess', { deviceSerial: label.serial, deviceType });
    // Adding a device again is the way back into an installation that was broken off.
    if (owner === home) return added;
    // This also catches devices that are marked in the box as belonging elsewhere, though no home
    // in this world holds them.
    if (ownership(world, home, label.serial).__typename === 'DeviceInDifferentHome')
      return failure('DeviceAlreadyRegisteredError', 'The device is in another home.');
    // The first device decides the line of an empty home. This has to happen before the comparison
    // below, which would otherwise judge a Lumo device by the home's earlier line.
    if (Object.keys(home.devices).length === 0 && isLumoModel(deviceType)) home.details.generation = 'LINE_LUMO';
    if (isLumoModel(deviceType) !== isLumo(home))
      return failure('DeviceGenerationError', 'The device belongs to another product line.');
    // An owner that gets this far holds this one device only. It is taken out there first, so that
    // it never sits in two homes.
    if (owner) removeDevice(owner, owner.devices[label.serial]);
    addDevice(home, label.serial, world.now());
    return added;
  };

  // The Matter variants share the same functions, because typeOf accepts either kind of code.
  return {
    deviceRegistrationInfo: info,
    matterDeviceRegistrationInfo: info,
    addDevice: add,
    addMatterDevice: add,
    homeSetupInfo: ({ serial }: Label) => {
      const prepared = world.data.preparedHomes[serial];
      // Checked before the prepared rooms, so a home with rooms gets this answer for any serial.
      if (home?.roomOrder.length) return failure('HomeIsNotEmpty', 'The home has rooms already.');
      return prepared
        ? answer('HomeSetupInfoFound', totals(prepared))
        : failure('HomeSetupInfoNotFound', 'No rooms were prepared for this home.');
    },
    applyHomeSetup: ({ ownershipDevice }: { ownershipDevice: Label }) => {
      const prepared = world.data.preparedHomes[ownershipDevice.serial];
      // The code of the bridge is checked as well, so knowing its serial number alone does not
      // apply the rooms.
      if (!home || !prepared || !typeOf(ownershipDevice))
        return failure('ApplyHomeSetupError', 'No rooms were prepared for this home.');
      home.details.generation = 'LINE_LUMO';
      // The installer has connected everything.
      const install = (serial: string) => (home.devices[serial] = makeDevice(world.now(), serial, null));
      // The bridge goes in without a room, and each prepared device is then installed and moved
      // into a new room of its own. The assignment in install also returns the device, which
      // moveToNewRoom needs.
      install(ownershipDevice.serial);
      for (const { name, device } of prepared) moveToNewRoom(home, install(device), name, world.now());
      return answer('ApplyHomeSetupSuccess', totals(prepared));
    },
    // A router that still needs its Thread setup counts as not connected here, even if its own
    // connection is up. The flag for any device ignores that setup.
    homeLumoConnectionStatus: () =>
      home
        ? answer('HomeLumoConnectionStatus', {
            isAnyDeviceConnected: Object.values(home.devices).some(({ connectionState }) => connectionState.value),
            tbrs: Object.values(home.devices)
              .filter(({ deviceType }) => ROUTERS.test(deviceType))
              .map(({ deviceType, serialNo, connectionState, needsThreadSetup }) => ({
                deviceType,
                serialNumber: serialNo,
                connected: connectionState.value && !needsThreadSetup,
              })),
          })
        : failure('HomeNotFoundError', 'You have no home yet.'),
    // Only foretells what a removal would do and changes nothing, so the client can warn before it
    // calls removeDevice.
    removeDeviceSideEffect: ({ serial }: Label) => {
      const device = home?.devices[serial];
      if (!home || !device) return NOT_FOUND;
      // A device without a room falls back to the key -1, and no room is then announced as
      // deleted.
      const room = home.rooms[device.roomId ?? -1];
      const served = Object.values(home.rooms).filter(({ zoneControllers }) => zoneControllers.includes(serial));
      const behind = Object.values(home.devices).filter((other) => other !== device);
      // Devices go offline only when the last bridge of a home outside the Lumo line leaves. With
      // one bridge and four other devices the warning counts 4; with a second bridge it is left
      // out.
      const isOnlyBridge = /^NV/.test(serial) && !isLumo(home) && !behind.some(({ serialNo }) => /^NV/.test(serialNo));
      return answer('RemoveDeviceSideEffects', {
        sideEffects: [
          ...(room && devicesOf(home, room).length === 1 ? [answer('RoomWillBeDeleted', { roomName: room.name })] : []),
          ...(served.length > 0 ? [answer('HeatingWillStop', { roomNames: served.map(({ name }) => name) })] : []),
          ...(isOnlyBridge ? [answer('DevicesWillGoOffline', { numberOfDevices: behind.length })] : []),
        ],
      });
    },
    removeDevice: ({ serial }: Label) => {
      const device = home?.devices[serial];
      if (!home || !device) return NOT_FOUND;
      // Calls the imported function, not this method, because a key in an object literal creates
      // no name in scope.
      removeDevice(home, device);
      return answer('RemoveDeviceSuccess', { deviceSerial: serial });
    },
  };
}

/** Where devices are registered, added to a home and removed again. */
export function registrationEndpoint(app: FastifyInstance, url: string): void {
  // Runs for each request, so a home that was created a moment ago is found by the next call.
  graphqlEndpoint(app, url, 'crumbo.graphql', (request: FastifyRequest) => {
    const [homeId = ''] = signedInUser(request).homes;
    return registration(request.world, request.world.home(homeId));
  });
}
