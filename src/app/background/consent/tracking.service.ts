/*
 * Applies one decision to both the monitoring and the web tag, so that the two agree. Consent and
 * the home's partner are weighed on each call, but a refusal sticks.
 */
import { Injectable, inject } from '@angular/core';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { Home } from '../../core/home/home';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { DataDogService } from '../monitoring/data-dog.service';

/** Switches tracking off, for good while the page lives. */
@Injectable({ providedIn: 'root' })
export class TrackingService {
  private readonly CLASS_NAME = 'TrackingService';
  private readonly partnersWithoutTracking = ['FLAMARIA', 'KALDERO'];
  private readonly monitoring = inject(DataDogService);
  private readonly analytics = inject(AnalyticsService);

  /**
   * Nothing in this class sets it back to false.
   */
  isTrackingDisabled = false;

  initialize(isConsentGranted: boolean, home?: Home): void {
    const isExcluded = !!home?.partner && this.partnersWithoutTracking.includes(home.partner);
    // After one `initialize(false)` a later `initialize(true)` still ends here. A home without a
    // partner is not excluded, one of 'KALDERO' is even with consent.
    if (!isConsentGranted || isExcluded || this.isTrackingDisabled) return this.disableTracking();
    this.monitoring.setTrackingConsent('granted');
    this.analytics.loadWebTag();
    this.log();
  }

  disableTracking(): void {
    this.isTrackingDisabled = true;
    this.analytics.disableWebTag();
    this.monitoring.setTrackingConsent('not-granted');
    this.log();
  }

  private log(): void {
    AppLogger.log(this.CLASS_NAME, `Tracking disabled: ${this.isTrackingDisabled}`)();
  }
}
