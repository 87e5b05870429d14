/*
 * Holds the fixed stock of devices that the simulator can add to a home, with the lookups that
 * other modules make on it. The box page reads the grouped BOX for its headings, while
 * registration asks boxedDevice for a single entry by serial and takes its code, ownership and
 * consents from there. Both use the same objects, so a changed entry changes the printed label and
 * the expected code together.
 */
import { isMatterManualPairingCode } from '../../src/app/installation/registration/codes/code-patterns.ts';

type Consent = 'DataSharingConsent' | 'RemoteMonitoringConsent';

/** A device that still lies in its box, and what the maker's records say about it. */
export interface BoxedDevice {
  /**
   * Acts as the key of the entry and has to be unique across all groups, since the lookup stops at
   * the first match.
   */
  serial: string;
  name: string;
  /** The authorisation code, or the pairing code of a Matter device. */
  code: string;
  note?: string;
  /** The label holds the two numbers alone. */
  hasOldLabel?: boolean;
  /** A home outside this world has it. */
  ownership?: 'DeviceInDifferentHome' | 'DeviceInBridgeOnlyHome';
  /**
   * Makes the registration lookup refuse the device before its code is compared, so even a wrong
   * code gets this refusal.
   */
  isUnsupported?: boolean;
  /** What the partner who sold it asks for. */
  consents?: Consent[];
}

/**
 * Registration compares this with the partner of the consent that a home has granted, so both have
 * to be spelled alike.
 */
export const BOX_PARTNER = 'FIXORA';
/**
 * Registration finds prepared rooms by serial number, so the rooms have to be stored under this
 * same value.
 */
export const PREPARED_BRIDGE = 'NV7277130240';

/**
 * The keys are shown as headings on the box page, in the order written here.
 */
export const BOX: Record<string, BoxedDevice[]> = {
  'Classic line': [
    { serial: 'NV7116000001', name: 'Nexlo', code: '1601', note: 'The bridge. Add it first.' },
    { serial: 'XU7216000002', name: 'Brisel', code: '1602', note: 'Wall thermostat' },
    { serial: 'DX7216000003', name: 'Quonel', code: '1603', note: 'Radiator thermostat' },
    { serial: 'YE7216000004', name: 'Nymra', code: '1604', note: 'Sensor with an older label', hasOldLabel: true },
    { serial: 'KD7216000005', name: 'Dequa', code: '1605', note: 'Boiler extension' },
    { serial: 'LQ7216000006', name: 'Relvin LQ', code: '1606', note: 'Receiver' },
    { serial: 'HN7216000007', name: 'Relvin', code: '1607', note: 'Receiver' },
    { serial: 'MF7216000008', name: 'Gateway', code: '1608' },
    { serial: 'UJ7216000009', name: 'Frimo', code: '1609', note: 'Air-conditioning control. Needs the phone.' },
  ],
  'Lumo line, added with the phone': [
    { serial: 'NV7216000011', name: 'Bridge Lumo', code: '1611' },
    {
      serial: PREPARED_BRIDGE,
      name: 'Prepared Bridge Lumo',
      code: '1612',
      note: 'Brings three rooms into an empty home.',
    },
    { serial: 'DX7416000013', name: 'Quonel Lumo', code: '16130013013', note: 'Matter radiator thermostat' },
    { serial: 'XU7416000014', name: 'Brisel Lumo', code: '16140014014', note: 'Matter wall thermostat' },
    { serial: 'YE7416000015', name: 'Nymra Lumo', code: '16150015015', note: 'Matter sensor' },
    { serial: 'ZP7416000016', name: 'Vilmar', code: '1616', note: 'Heat-pump optimiser' },
    { serial: 'FZ7416000017', name: 'Relvin FZ', code: '1617', note: 'Receiver' },
    { serial: 'JT7416000018', name: 'Relvin JT', code: '1618', note: 'Receiver' },
  ],
  'Sold by a partner': [
    {
      serial: 'XU7216000021',
      name: 'Brisel with two consents',
      code: '1621',
      consents: ['DataSharingConsent', 'RemoteMonitoringConsent'],
    },
    { serial: 'DX7216000022', name: 'Quonel with data sharing', code: '1622', consents: ['DataSharingConsent'] },
    { serial: 'KD7216000023', name: 'Dequa with services', code: '1623', consents: ['RemoteMonitoringConsent'] },
  ],
  Refused: [
    { serial: 'UJ7216000031', name: 'Frimo of another home', code: '1631', ownership: 'DeviceInDifferentHome' },
    {
      serial: 'XU7216000032',
      name: 'Brisel of another home',
      code: '1632',
      note: 'It is found, and refused only when it is added.',
      ownership: 'DeviceInDifferentHome',
    },
    {
      serial: 'DX7216000033',
      name: 'Quonel of a kit',
      code: '1633',
      note: 'Asks for the bridge of its kit.',
      ownership: 'DeviceInBridgeOnlyHome',
    },
    { serial: 'GK7016000034', name: 'Controller', code: '1634', note: 'No longer supported.', isUnsupported: true },
  ],
};

/**
 * Flattened once when the module loads, so an entry pushed into a group later is not found by
 * boxedDevice.
 */
export const BOXED_DEVICES = Object.values(BOX).flat();

/**
 * Matches the exact serial, case included. Callers have to handle undefined, which means that the
 * box sets no rules for this device.
 */
export const boxedDevice = (serial: string): BoxedDevice | undefined =>
  BOXED_DEVICES.find((device) => device.serial === serial);

/** As the simulated phone decodes it: the first eight digits of a Matter code. */
export const passcodeOf = ({ code }: BoxedDevice): string => code.slice(0, 8);

/** What the QR code on the label holds. */
export function labelOf({ serial, code, hasOldLabel }: BoxedDevice): string {
  // Comes first, so a Matter code gets this form even if hasOldLabel is set.
  if (isMatterManualPairingCode(code)) return `MT:Y.K90-KA${code}`;
  // The older label of Nymra reads "YE7216000004-1604". Brisel has the newer form, an address that
  // ends in "/XU7216000002/1602".
  return hasOldLabel ? `${serial}-${code}` : `https://kivo.example/device/${serial}/${code}`;
}
