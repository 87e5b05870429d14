import { Home } from './home';

const REMOTE_MONITORING = 'REMOTE_MONITORING';

/** The partner whom a consent is about. A home may ask for one without having come through a partner. */
export const consentPartner = (home?: Home) => home?.consentRequired?.partner ?? home?.partner;

/** The partner through whom the home came asks for its data, and nobody has agreed yet. */
export const isDataSharingConsentMissing = ({ consentRequired, consentGranted }: Home): boolean =>
  !!consentRequired && consentGranted?.partner !== consentRequired.partner;

export const isRemoteMonitoringConsentMissing = ({ consentRequired, consentGranted }: Home): boolean =>
  !!consentRequired?.additionalConsents?.includes(REMOTE_MONITORING) &&
  !consentGranted?.additionalConsents?.includes(REMOTE_MONITORING);

/** The partner who asks to watch over the heating from afar, once the home shares its data with them. */
export function monitoringPartner(home?: Home): string | undefined {
  const { partner, additionalConsents } = home?.consentRequired ?? {};
  const isAsking = partner === home?.consentGranted?.partner && additionalConsents?.includes(REMOTE_MONITORING);
  return isAsking ? partner : undefined;
}
