import type { ToWeb } from './host-messages';

/** A type, or the values that are allowed. */
type Kind = 'string' | 'number' | 'boolean' | 'object' | readonly unknown[];

/** The fields without which a message of the host cannot be handled. Other messages are taken as they come. */
const REQUIRED_FIELDS: { [Name in keyof ToWeb]?: { [Field in keyof ToWeb[Name]]?: Kind } } = {
  respondToAsyncMessage: { messageId: 'string' },
  onNewAccessToken: { accessToken: 'string' },
  onItemUpdated: { key: 'string' },
  onActiveBottomBarTabChanged: { tab: ['HOME', 'SETTINGS', 'MORE'] },
  onDeepLink: { url: 'string' },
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
  return Object.entries<Kind>(fields).every(([field, kind]) => {
    const value = (payload as Record<string, unknown>)[field];
    return typeof kind === 'string' ? value !== null && typeof value === kind : kind.includes(value);
  });
}
