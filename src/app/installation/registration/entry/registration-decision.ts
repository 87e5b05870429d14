/*
 * Works out from the backend's data which step a device goes to or which problem stops it. Pending
 * consents are looked at first and settle the step alone; without them the ownership decides, and
 * for a device in another home also the model and the way its code was read. Nothing is opened or
 * reported here: the caller acts on the returned decision.
 */
import { isInternetBridge } from '../../../core/devices/device-models';
import { DeviceRegistrationInfo } from '../backend/crumbo-records';

/** How the code was read: typed, by the browser's camera, or by the phone app's scanner. */
export type EntryWay = 'manual' | 'camera' | 'host';

export type RegistrationDecision =
  | { step: 'device-found' | 'data-sharing-consent' | 'services-consent'; query?: object }
  | { problem: 'already-registered' | 'bridge-needed' | 'failed'; reason?: string };

/**
 * Compares whole names, so a list with DX72 but without DX72H does not match DX72H.
 */
const oneOf = (types: string) => (type: string) => types.split(' ').includes(type);
const MOVABLE = 'DX71 DX72 DX72H YE72 YE72G XU71 XU72 XU72G KD71 KD72 LQ72 HN72 NV71 MF72 MF73';

/** The models that may go on although another home has them. */
const MAY_MOVE: Record<EntryWay, (type: string) => boolean> = {
  camera: oneOf(MOVABLE),
  manual: oneOf(`${MOVABLE} DX74 YE74 XU74 XU75 NV72 ZP74`),
  // This list names the models that may not move, so an unlisted one may, in contrast to the two
  // lists above. DX74, for instance, may move when its code is typed, but not when the camera or
  // the phone app has read it.
  host: (type) => !oneOf('UJ71 UJ72 DX74 XU74 XU75')(type),
};

/**
 * Needs at least one consent, and takes the partner from the first. A lone RemoteMonitoringConsent
 * leads to services-consent. Together with another consent it leads to data-sharing-consent with a
 * flag, by which that step opens services-consent afterwards.
 */
function consentDecision(consents: { __typename: string; partner: string }[]): RegistrationDecision {
  const [{ partner }] = consents;
  const needsMonitoring = consents.some(({ __typename }) => __typename === 'RemoteMonitoringConsent');
  if (needsMonitoring && consents.length === 1) return { step: 'services-consent', query: { partner } };
  const query = needsMonitoring ? { partner, remoteMonitoringConsentRequired: true } : { partner };
  return { step: 'data-sharing-consent', query };
}

/** Where a device that the backend knows goes next, or why it cannot. */
export function decideRegistration(
  { deviceType, ownership, pendingConsents }: DeviceRegistrationInfo,
  way: EntryWay,
  homeHasBridge: boolean,
): RegistrationDecision {
  if (pendingConsents?.length) return consentDecision(pendingConsents);
  const reason = ownership?.__typename;
  switch (reason) {
    case undefined:
    case 'DeviceInCurrentHome':
    case 'DeviceUnregistered':
      return { step: 'device-found' };
    case 'DeviceInDifferentHome':
      return MAY_MOVE[way](deviceType) ? { step: 'device-found' } : { problem: 'already-registered', reason };
    case 'DeviceInBridgeOnlyHome':
      // A home with a bridge refuses the device whatever its model is; without one, an internet
      // bridge may go on and other models have to wait for it.
      if (homeHasBridge) return { problem: 'already-registered', reason };
      return isInternetBridge(deviceType) ? { step: 'device-found' } : { problem: 'bridge-needed', reason };
    default:
      // An ownership type that is not listed above stops the device instead of letting it through.
      return { problem: 'failed' };
  }
}
