/** The codes of a device that is being added are stored under this prefix and its serial number. */
export const REGISTRATION_INFO_PREFIX = 'registrationInfo-';
