/*
 * Shows step-by-step instructions for allowing notifications, with a button that leaves the web
 * view for the system's notification settings. The operating system reported by the web view
 * service selects one set of texts when the component is created, and the template just prints
 * that set.
 */
import { Component, inject } from '@angular/core';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';

/** How to allow notifications in the phone's own settings. */
@Component({
  selector: 'app-enable-notifications',
  imports: [ButtonComponent],
  template: `
    <h2 i18n>Enable notifications?</h2>
    <p class="settings-text">{{ guide.text }}</p>
    <ol>
      @for (step of guide.steps; track step) {
        <li>{{ step }}</li>
      }
    </ol>
    <button kivoButton type="button" (click)="webView.closeAndNavigate('SYSTEM_NOTIFICATIONS_SETTINGS')">
      {{ guide.button }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
      grid-template-columns: minmax(0, 1fr);
      overflow-wrap: anywhere;
      hyphens: auto;
      justify-items: center;
      padding: 24px 16px;
      border-radius: var(--kvd-radius-m);
      text-align: center;
      background: var(--color-background-secondary-lvl-0);
    }
    h2 {
      font: var(--kvd-text-headline);
    }
    ol {
      margin: 0 0 4px;
      padding-inline-start: 1.5em;
      text-align: start;
      list-style: decimal;
    }
  `,
})
export class EnableNotificationsComponent {
  /**
   * Has to stay above `guide`, whose initializer already reads it.
   */
  protected readonly webView = inject(WebViewService);
  protected readonly guide = this.webView.isOperatingSystem('ANDROID')
    ? {
        text: $localize`To receive notifications from kivo\u2060°, you have to enable the functionality in your Android setting settings.`,
        steps: [
          $localize`Tap "Notifications"`,
          $localize`App Notifications`,
          $localize`Enable notifications for kivo\u2060°`,
        ],
        button: $localize`Open Android Settings`,
      }
    : {
        text: $localize`To receive notifications from kivo\u2060°, you have to enable the functionality in your iOS settings.`,
        steps: [$localize`:iOS|:Tap "Notifications"`, $localize`Enable "Allow Notifications"`],
        button: $localize`Open iOS Settings`,
      };
}
