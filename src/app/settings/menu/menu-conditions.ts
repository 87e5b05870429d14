import { Home } from '../../core/home/home';

export const hasRoomsOrHeatPump = (home?: Home): boolean => !!home?.zonesCount || !!home?.isHeatPumpInstalled;

/** The partner who asks to watch over the heating from afar, once the home shares its data with them. */
export function monitoringPartner(home?: Home): string | undefined {
  const { partner, additionalConsents } = home?.consentRequired ?? {};
  const isAsking = partner === home?.consentGranted?.partner && additionalConsents?.includes('REMOTE_MONITORING');
  return isAsking ? partner : undefined;
}
