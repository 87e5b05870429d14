import type { ToWeb } from './host-messages';

type Kind = 'string' | 'number' | 'boolean' | 'object';

/** The fields without which a message of the host cannot be handled. Other messages are taken as they come. */
const REQUIRED_FIELDS: { [Name in keyof ToWeb]?: { [Field in keyof ToWeb[Name]]?: Kind } } = {
  respondToAsyncMessage: { messageId: 'string' },
  onNewAccessToken: { accessToken: 'string' },
  onItemUpdated: { key: 'string' },
  onActiveBottomBarTabChanged: { tab: 'string' },
  onDeepLink: { url: 'string' },
  onLocationPermissionChanged: { locationPermissionState: 'string' },
  onGeofencingWifiNetworks: { wifiNetworks: 'object' },
  onAlexaState: { state: 'string' },
  onQrCode: { qrCode: 'string' },
  onDecodeManualPairingCode: { deviceSerial: 'string' },
  connectToFrimDeviceState: { deviceSerial: 'string' },
};

export function hasExpectedForm(name: string, payload: unknown): boolean {
  const fields = Object.hasOwn(REQUIRED_FIELDS, name) ? REQUIRED_FIELDS[name as keyof ToWeb] : undefined;
  if (!fields) return true;
  if (typeof payload !== 'object' || payload === null) return false;
  return Object.entries(fields).every(([field, kind]) => {
    const value = (payload as Record<string, unknown>)[field];
    return value !== null && typeof value === kind;
  });
}
