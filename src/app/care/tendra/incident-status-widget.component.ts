/*
 * Turns the incident's status into one of two notices, or none. A new incident shows the error
 * notice, whose button is left to the parent; `IN_PROGRESS` renders nothing; any other status
 * shows the reassuring notice, whose button opens a help article. Without an incident, the
 * reassuring notice is laid out invisibly in the same grid cell as the skeleton, which thereby
 * gets its height.
 */
import { Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SupplementedIncident } from '../../core/care/supplemented-incident';
import { IS_LINE_LUMO } from '../../core/home/is-line-lumo';
import { WebViewService } from '../../host/bridge/web-view.service';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import { HelpCenterArticleLinks } from '../../ui-kit/behaviours/help-center-article-links';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';

/**
 * Shows nothing for an unfinished self-fix, of which the home screen reminds the user. While the incidents load, the
 * notice that nearly always follows keeps its own place, in every language and size of text.
 */
@Component({
  selector: 'app-incident-status-widget',
  imports: [
    NotificationMessageButtonTextComponent,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
    SkeletonBoneComponent,
  ],
  template: `
    @let incident = supplementedIncident();
    @if (!incident) {
      <app-skeleton-bone height="100%" />
    }
    @if (incident?.status === 'NEW_INCIDENT') {
      <app-notification-message
        customIcon="incident-status-new"
        [type]="types.Error"
        [showCloseButton]="false"
        (buttonClicked)="buttonClicked.emit()"
      >
        <app-notification-message-title i18n>Heating issue detected</app-notification-message-title>
        <app-notification-message-subtitle i18n
          >Your room {{ incident.zoneName }} is not heating as expected.</app-notification-message-subtitle
        >
        <app-notification-message-button-text i18n>Troubleshooting</app-notification-message-button-text>
      </app-notification-message>
    } @else if (incident?.status !== 'IN_PROGRESS') {
      <app-notification-message
        [class.is-awaited]="!incident"
        customIcon="incident-status-no"
        [type]="types.Info"
        [showCloseButton]="false"
        (buttonClicked)="learnMore()"
      >
        <app-notification-message-title i18n>Everything looks good</app-notification-message-title>
        <app-notification-message-subtitle i18n
          >kivo⁠° has been monitoring your heating system and no unusual behavior has been
          detected.</app-notification-message-subtitle
        >
        <app-notification-message-button-text i18n>Learn more</app-notification-message-button-text>
      </app-notification-message>
    }
  `,
  styles: `
    /* The notice stands among cards, and takes their corners. */
    :host {
      display: grid;
      grid-template-columns: 100%;
      --kvd-radius-l: var(--kvd-radius-m);
    }
    :host > * {
      grid-area: 1 / 1;
    }
    .is-awaited {
      visibility: hidden;
    }
  `,
})
export class IncidentStatusWidgetComponent {
  /**
   * Opens the help article. The button for a new incident does not come this way, but through the
   * `buttonClicked` output.
   */
  private readonly webView = inject(WebViewService);
  /**
   * Undefined until the token's stream emits, and until then `learnMore` takes the default link.
   */
  private readonly isLineLumo = toSignal(inject(IS_LINE_LUMO));

  /** Nothing while it loads. */
  readonly supplementedIncident = input.required<SupplementedIncident | null | undefined>();
  /**
   * Emitted only from the notice of a new incident. The other notice handles its button here, so a
   * parent may take this event as the wish to start troubleshooting, without looking at the status
   * again.
   */
  readonly buttonClicked = output();

  /**
   * A template sees only the members of its class, so the imported enum needs a field to be used
   * there.
   */
  protected readonly types = NotificationMessageType;

  /**
   * The article exists under two links, and the kind of home decides between them at the moment of
   * the click. A late answer from `isLineLumo` therefore still counts.
   */
  protected learnMore(): void {
    const { lineLumoLink, defaultLink } = HelpCenterArticleLinks.whatIsTendra;
    this.webView.openUrl(this.isLineLumo() ? lineLumoLink : defaultLink);
  }
}
