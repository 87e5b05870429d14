/*
 * Only these two statuses count as open; null, undefined and any other status give false.
 */
import { SupplementedIncident } from '../../core/care/supplemented-incident';

export const isOpen = (incident: SupplementedIncident | null | undefined): boolean =>
  incident?.status === 'NEW_INCIDENT' || incident?.status === 'IN_PROGRESS';
