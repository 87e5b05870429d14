/*
 * Renders a sentence with a link to a help article and reports each click on it. The parent
 * chooses both the article and the name used for the report. Four selectors lead to this one
 * component, so a change shows under all of them.
 */
import { Component, inject, input } from '@angular/core';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { HelpCenterArticleKey } from '../../../ui-kit/behaviours/help-center-article-links';
import { AddDeviceDatadogRumService } from '../../registration';

/** The last line of a troubleshooting block. */
@Component({
  selector: `app-help-center-line, app-thread-troubleshooting-bridge-lumo-help-center,
    app-thread-troubleshooting-vlm-help-center, app-thread-troubleshooting-uj-lumo-help-center`,
  imports: [ExternalLinkDirective],
  template: `
    <p i18n>
      Read this <a href="" appExternalLink [helpCenterArticle]="article()" (click)="track()">Help Center article</a> for
      more help.
    </p>
  `,
  styles: `
    :host {
      display: block;
      margin-top: 12px;
    }
    a {
      text-decoration: underline;
    }
  `,
})
export class HelpCenterLineComponent {
  readonly article = input.required<HelpCenterArticleKey>();
  /** The name under which the monitoring hears of a click. */
  readonly trackedAs = input.required<string>();

  private readonly tracker = inject(AddDeviceDatadogRumService);

  /**
   * Only reports the click. The link's target is left to the directive on the same anchor, which
   * gets `article`.
   */
  protected track(): void {
    this.tracker.trackHelpCenterOpened(this.trackedAs());
  }
}
