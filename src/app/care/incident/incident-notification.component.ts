/*
 * Shows a banner while incident detection is enabled and the current incident counts as open, and
 * leads to the diagnosis when it is clicked. Two streams become signals, and one computed value
 * joins them; when that is null, nothing is rendered. An incident IN_PROGRESS gets a reminder
 * without a time, and the others get the room name with the relative time, or an empty corner if
 * there is none.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TendraFacade } from '../../core/care/tendra.facade';
import { HomeFacade } from '../../core/home/home.facade';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { disableInitialAnimation } from '../../ui-kit/floating/disable-initial-animation';
import { KivoIconTendraComponent } from '../../ui-kit/icons/inline/kivo-icon-tendra.component';
import { BannerDescriptionComponent, BannerHeaderComponent } from '../../ui-kit/notices/banner-slots';
import { BannerComponent } from '../../ui-kit/notices/banner.component';
import { isOpen } from '../flow/open-incident';

/** The banner of the home screen while an incident waits for the user. */
@Component({
  selector: 'app-incident-notification',
  imports: [BannerComponent, BannerDescriptionComponent, BannerHeaderComponent, KivoIconTendraComponent],
  template: `
    @if (incident(); as incident) {
      @let selfFixInProgress = incident.status === 'IN_PROGRESS';
      <app-banner
        showArrowTopRight
        [disabledAnimation]="isAnimationDisabled()"
        [topRightCornerContent]="selfFixInProgress ? '' : (incident.relativeTime ?? '')"
        (clicked)="openIncidentDetectionFlow()"
      >
        <app-banner-header><kivo-icon-tendra banner-icon aria-hidden="true" />{{ 'Tendra' }}</app-banner-header>
        @if (selfFixInProgress) {
          <app-banner-description i18n>A heating system incident is still waiting to be fixed.</app-banner-description>
        } @else {
          <app-banner-description i18n
            >Your room {{ incident.zoneName }} is not heating as expected.</app-banner-description
          >
        }
      </app-banner>
    }
  `,
  styles: `
    app-banner {
      margin-bottom: var(--kvd-gap-tiles);
      container-type: inline-size;
    }
    /* At large text the time would run into the title, so it gets a line of its own. */
    @container (max-width: 14rem) {
      app-banner ::ng-deep .column .corner {
        position: static;
        justify-content: flex-end;
        margin-bottom: 8px;
      }
    }
    kivo-icon-tendra {
      font-size: 20px;
    }
    /* As wide as the notices below it. */
    @media (min-width: 741px) {
      app-banner {
        width: calc(50% - var(--kvd-gap-tiles) / 2);
      }
    }
  `,
})
export class IncidentNotificationComponent {
  private readonly goTo = inject(GoToNavigator);
  private readonly analytics = analyticsScope('incidentDetection');
  /**
   * Undefined until the first value arrives, which counts as disabled, so the banner stays hidden
   * while the setting is still loading.
   */
  private readonly isEnabled = toSignal(inject(HomeFacade).isIncidentDetectionEnabled$);
  private readonly current = toSignal(inject(TendraFacade).supplementedIncident$);

  protected readonly isAnimationDisabled = disableInitialAnimation();
  /**
   * Both conditions have to hold: switching the detection off hides the banner even if the
   * incident is still open. The whole incident is passed on, so a change of its status from open
   * to IN_PROGRESS swaps the text without a separate signal.
   */
  protected readonly incident = computed(() => (this.isEnabled() && isOpen(this.current()) ? this.current() : null));

  /**
   * Asks for INFORMATION in both forms of the banner, so the reminder for an incident IN_PROGRESS
   * starts at the first screen of the diagnosis too, not at the self-fix step reached before.
   */
  protected openIncidentDetectionFlow(): void {
    this.analytics.track('warningTapped');
    void this.goTo.incidentDetection('INFORMATION');
  }
}
