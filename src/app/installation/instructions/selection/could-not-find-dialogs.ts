/*
 * Two dialogs for a device that the user could not find: one with texts from the parent, one with
 * a fixed text for boilers. Both are drawn only while visible is true. Neither closes itself: they
 * pass the click on as confirmation, and the parent has to set visible back to false.
 */
import { Component, input, output } from '@angular/core';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { HelpCenterArticleLinks } from '../../../ui-kit/behaviours/help-center-article-links';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';

@Component({
  selector: 'app-could-not-find-system-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    @if (visible()) {
      <app-confirm-dialog
        message
        width="280px"
        [titleText]="title()"
        [confirmText]="buttonText()"
        (confirmed)="confirmation.emit()"
      >
        <p [innerHTML]="description()"></p>
      </app-confirm-dialog>
    }
  `,
})
export class CouldNotFindSystemDialogComponent {
  readonly visible = input(false);
  readonly title = input.required<string>();
  /**
   * Bound to innerHTML, so markup in the text takes effect after Angular's sanitiser has removed
   * what it does not allow.
   */
  readonly description = input.required<string>();
  readonly buttonText = input.required<string>();
  readonly confirmation = output();
}

@Component({
  selector: 'app-could-not-find-boiler-dialog',
  imports: [ConfirmDialogComponent, ExternalLinkDirective],
  template: `
    @if (visible()) {
      <app-confirm-dialog
        message
        width="280px"
        i18n-titleText
        titleText="Can’t find your Boiler?"
        (confirmed)="confirmation.emit()"
      >
        <p i18n>
          We're happy to help. Please send us pictures of your boiler via chat on
          <a appExternalLink helpCenterArticle="kivoSiteIndex">{{ domain }}</a> and we’ll check your system.
        </p>
      </app-confirm-dialog>
    }
  `,
})
export class CouldNotFindBoilerDialogComponent {
  readonly visible = input(false);
  readonly confirmation = output();

  protected readonly domain = new URL(HelpCenterArticleLinks.kivoSiteIndex.defaultLink).host.replace(/^www\./, '');
}
