/** The codes of a device that is being added are stored under this prefix and its serial number. */
export const REGISTRATION_INFO_PREFIX = 'registrationInfo-';

/** The next user of this phone must not find the codes of devices that were left half added. */
export function forgetRegistrationCodes(): void {
  for (const key of Object.keys(localStorage))
    if (key.startsWith(REGISTRATION_INFO_PREFIX)) localStorage.removeItem(key);
}
