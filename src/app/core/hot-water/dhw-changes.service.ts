import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { PendingChange } from '../store/pending-change';
import { DhwStateService } from './dhw-state.service';

export type DhwChange = { setpoint: number } | { mode: 'OFF' | 'SCHEDULE' | 'BOOST' };

/** What the user last asked of the hot water. */
@Injectable({ providedIn: 'root' })
export class DhwChanges extends PendingChange<DhwChange> {
  constructor() {
    const dhw = inject(DhwStateService);
    const analytics = inject(AnalyticsService);
    const track = (event_value: string): void => analytics.trackEvent('clicked', 'domesticHotWater', { event_value });
    super((change) => {
      if ('setpoint' in change) return dhw.setSetpoint(change.setpoint);
      switch (change.mode) {
        case 'OFF':
          track('toggleOff');
          return dhw.setOff();
        case 'SCHEDULE':
          track('toggleSchedule');
          return dhw.resumeSchedule();
        case 'BOOST':
          track('toggleBoost');
          return dhw.activateBoost();
      }
    }, toSignal(dhw.dhwState$));
  }
}
