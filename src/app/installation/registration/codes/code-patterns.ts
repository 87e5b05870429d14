// What the labels of our devices say. The simulator prints its labels by the same rules, so this file imports nothing.

/** A device that is registered by the code beside its serial number. */
export interface RegistrationInformation {
  serialNumber: string;
  authCode: string;
}

const SERIAL = '[A-Z]{2}\\d{10}';
const AUTH_CODE = '\\d{4}';
const whole = (pattern: string): RegExp => new RegExp(`^${pattern}$`);

/** A QR label holds an address. The bar code of older devices holds the two numbers alone. */
const LABEL_FORMS = [
  whole(`https://kivo\\.example/device/(${SERIAL})/(${AUTH_CODE})`),
  whole(`(${SERIAL})-(${AUTH_CODE})`),
];

export const cleanSerialNumber = (typed: string): string => typed.replace(/\s/g, '').toUpperCase();
export const digitsOf = (typed: string): string => typed.replace(/\D/g, '');

export const isValidSerialNumber = (serial: string): boolean => whole(SERIAL).test(serial);
export const isMatterManualPairingCode = (digits: string): boolean => /^(\d{11}|\d{21})$/.test(digits);
export const isMatterQrCode = (text: string): boolean => /^MT:[0-9A-Z.*-]{19,}$/.test(text);

/** An authorisation code, or the pairing code of a Matter device. */
export const isValidRegistrationCode = (digits: string): boolean =>
  whole(AUTH_CODE).test(digits) || isMatterManualPairingCode(digits);

export const isCompleteRegistrationInfo = ({ serialNumber, authCode }: RegistrationInformation): boolean =>
  isValidSerialNumber(serialNumber) && whole(AUTH_CODE).test(authCode);

/** Gives nothing for a text that is not the label of one of our devices. */
export function parseScannedRegistrationCode(text: string): RegistrationInformation | undefined {
  const match = LABEL_FORMS.map((form) => form.exec(text.trim())).find((found) => found);
  return match ? { serialNumber: match[1], authCode: match[2] } : undefined;
}

export const isScannedDeviceCode = (text: string): boolean => !!parseScannedRegistrationCode(text);
