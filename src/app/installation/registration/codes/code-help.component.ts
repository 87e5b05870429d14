/*
 * Shows a line of help under which the user finds the article about the label, and reports each
 * click on it to the tracker. The handler does nothing but track: the address comes from the
 * directive, so neither depends on the other.
 */
import { Component, inject } from '@angular/core';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { AddDeviceDatadogRumService } from '../frame/add-device-datadog-rum.service';

@Component({
  selector: 'app-code-help',
  imports: [ExternalLinkDirective],
  template: `
    <!-- eslint-disable @angular-eslint/template/click-events-have-key-events, @angular-eslint/template/interactive-supports-focus -- The directive gives the link its address. -->
    <p i18n>
      Cannot find the label?
      <a appExternalLink helpCenterArticle="findRegistrationInfo" (click)="tracker.trackCannotFindRegistrationInfo()"
        >See where it is</a
      >.
    </p>
  `,
  styles: ':host { display: block; margin-block: 12px; }',
})
export class CodeHelpComponent {
  protected readonly tracker = inject(AddDeviceDatadogRumService);
}
