import { relativeFromNow } from '../../base/time/format-date';
import { Incident } from './care';

/** The home's current incident. Without an open one it has only its status. */
export interface SupplementedIncident extends Partial<Pick<Incident, 'id' | 'zoneName' | 'diagnosis' | 'selfFixStep'>> {
  /** "NO_NEW_INCIDENT": there were incidents, and all of them have ended. */
  status: 'NO_INCIDENT' | 'NO_NEW_INCIDENT' | 'NEW_INCIDENT' | 'IN_PROGRESS';
  /** Such as "2 hours ago". */
  relativeTime?: string;
}

/** Of several open incidents the latest is the current one. */
export function supplementIncident(incidents: readonly Incident[]): SupplementedIncident {
  const current = incidents
    .filter(({ status }) => status !== 'CLOSED')
    .sort((a, b) => Date.parse(a.detectedAt) - Date.parse(b.detectedAt))
    .at(-1);
  if (!current) return { status: incidents.length ? 'NO_NEW_INCIDENT' : 'NO_INCIDENT' };
  const { id, zoneName, diagnosis, selfFixStep } = current;
  const status = current.status === 'IN_PROGRESS' ? 'IN_PROGRESS' : 'NEW_INCIDENT';
  return { status, id, zoneName, diagnosis, selfFixStep, relativeTime: relativeFromNow(current.detectedAt) };
}
