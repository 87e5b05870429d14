/*
 * Shows two translatable steps, asking the account owner for an invitation and accepting it from
 * the email, each with a picture. A single input selects between the light and the dark version of
 * both pictures.
 */
import { Component, input } from '@angular/core';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';

/** How to get an invitation. */
@Component({
  selector: 'app-join-home-no-invitation',
  imports: [ExternalLinkDirective],
  template: `
    <h2 i18n>To join an existing Home:</h2>
    <ol>
      <li>
        <img
          [src]="isDark() ? 'assets/images/common/phone-dark-mode.svg' : 'assets/images/common/phone.svg'"
          i18n-alt
          alt="Phone"
          width="96"
          height="96"
        />
        <p i18n>
          Ask the account owner to
          <a appExternalLink helpCenterArticle="inviteOthersToJoinHome">invite you</a> under
          <b>Settings &gt; People</b>.
        </p>
      </li>
      <li>
        <img
          [src]="isDark() ? 'assets/images/common/email-dark-mode.svg' : 'assets/images/common/email.svg'"
          i18n-alt
          alt="Email"
          width="96"
          height="96"
        />
        <p i18n>Accept the invitation via the email link.</p>
      </li>
    </ol>
  `,
  styleUrl: './join-home-no-invitation.component.css',
})
export class JoinHomeNoInvitationComponent {
  /**
   * The component does not detect the theme itself, so the parent has to pass it in. Left unset,
   * the light pictures are shown.
   */
  readonly isDark = input(false);
}
