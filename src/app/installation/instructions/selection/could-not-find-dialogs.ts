import { Component, input, output } from '@angular/core';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { HelpCenterArticleLinks } from '../../../ui-kit/behaviours/help-center-article-links';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { DialogComponent } from '../../../ui-kit/dialog/dialog.component';

@Component({
  selector: 'app-could-not-find-system-dialog',
  imports: [ButtonComponent, DialogComponent],
  template: `
    @if (visible()) {
      <app-dialog width="280px" (close)="confirmation.emit()">
        <h2 class="dialog-title">{{ title() }}</h2>
        <p class="dialog-content" [innerHTML]="description()"></p>
        <div class="dialog-buttons">
          <button type="button" kivoButton (click)="confirmation.emit()">{{ buttonText() }}</button>
        </div>
      </app-dialog>
    }
  `,
})
export class CouldNotFindSystemDialogComponent {
  readonly visible = input(false);
  readonly title = input.required<string>();
  readonly description = input.required<string>();
  readonly buttonText = input.required<string>();
  readonly confirmation = output();
}

@Component({
  selector: 'app-could-not-find-boiler-dialog',
  imports: [ButtonComponent, DialogComponent, ExternalLinkDirective],
  template: `
    @if (visible()) {
      <app-dialog width="280px" (close)="confirmation.emit()">
        <h2 class="dialog-title" i18n>Can’t find your Boiler?</h2>
        <p class="dialog-content" i18n>
          We're happy to help. Please send us pictures of your boiler via chat on
          <a appExternalLink helpCenterArticle="kivoSiteIndex">{{ domain }}</a> and we’ll check your system.
        </p>
        <div class="dialog-buttons">
          <button type="button" kivoButton cdkFocusInitial i18n (click)="confirmation.emit()">OK</button>
        </div>
      </app-dialog>
    }
  `,
})
export class CouldNotFindBoilerDialogComponent {
  readonly visible = input(false);
  readonly confirmation = output();

  protected readonly domain = new URL(HelpCenterArticleLinks.kivoSiteIndex.defaultLink).host.replace(/^www\./, '');
}
