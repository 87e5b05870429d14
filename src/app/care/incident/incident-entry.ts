import { computed, inject } from '@angular/core';
import { IncidentFacade } from '../../core/care/incident.facade';
import { HomeExtra } from '../../core/home-slots/home-slots';

/** Most homes never have an incident, and never fetch the banner, which decides by itself whether one is open. */
export function incidentNotification(): HomeExtra {
  const incidents = inject(IncidentFacade).incidents;
  return {
    id: 'incident',
    visible: computed(() => !!incidents()?.length),
    load: async () => (await import('./incident-notification.component')).IncidentNotificationComponent,
  };
}
