/*
 * Wraps the content of a notification page in the common settings frame and ties that frame to the
 * state of the notifications service. Loading, failure and saving are read from there, and a retry
 * starts the same load as the route does.
 */
import { Component, inject, input } from '@angular/core';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { BackButtonRule } from '../../ui-kit/pages/page-frame.directive';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { NotificationsService } from './notifications.service';

/** The frame of a notification page: it waits for the settings, and says so where only the phone app has any. */
@Component({
  selector: 'app-notifications-page',
  imports: [SettingsPageComponent, SvgSymbolDirective],
  template: `
    <app-settings-page
      [titleText]="titleText()"
      [back]="back()"
      [loading]="notifications.isUpdating()"
      [skeleton]="notifications.isLoading()"
      [failed]="notifications.hasFailed()"
      (retry)="notifications.load()"
    >
      @if (needsPhoneApp()) {
        <div class="settings-empty">
          <span class="icon-in-rings" aria-hidden="true"><svg appSvgSymbol="bell"></svg></span>
          <h2 i18n>Notifications come to your phone</h2>
          <p i18n>Choose them in the settings of the kivo⁠° mobile app.</p>
        </div>
      } @else {
        <ng-content />
      }
    </app-settings-page>
  `,
})
export class NotificationsPageComponent {
  /**
   * The instance provided on the shared route, so the frame and the page inside it follow the same
   * records.
   */
  protected readonly notifications = inject(NotificationsService);

  readonly titleText = input.required<string>();
  readonly back = input<BackButtonRule>('always');
  /**
   * When true, the hint takes the place of the projected content, but the frame's loading and
   * failure states still apply.
   */
  readonly needsPhoneApp = input(false);
}
