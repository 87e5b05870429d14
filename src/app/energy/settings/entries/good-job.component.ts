/*
 * Thanks the user for an entry and, inside the web view, offers to set up a reminder. The answer
 * to the reminder request steers the page: it shows as loading until the answer is there, and only
 * null brings up the question with its two buttons. Closing is left to the parent through an
 * output, while setting up a reminder navigates from here, either through the stack of panels or
 * through the plain router.
 */
import { Component, ElementRef, afterNextRender, inject, input, output, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IS_WEBVIEW } from '../../../base/is-webview';
import { ValtryDataApiService } from '../../../core/energy/valtry-data-api.service';
import { analyticsScope } from '../../../host/analytics/analytics-scope';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { settingsRouteOf } from '../settings-route';

/** Thanks for a new entry. In the phone app it offers the reminder, unless the home has one. */
@Component({
  selector: 'app-good-job',
  imports: [ButtonComponent, SettingsPageComponent],
  template: `
    <app-settings-page
      leftButton="CLOSE"
      [titleText]="panelTitle()"
      [loading]="reminder() === undefined"
      (backClick)="closeClicked.emit()"
    >
      <div class="settings-empty">
        <img src="assets/images/valtry/good-job.svg" width="200" height="200" i18n-alt alt="Good Job" />
        <h2 #heading tabindex="-1" i18n>Congratulations!</h2>
        <p i18n>
          With each new piece of data you add, you not only improve your estimation but you also help us improve Valtry
          for the whole kivo&#8288;° community.<br />Thank you.
        </p>
      </div>
      @if (isWebView && reminder() === null) {
        <ng-container ngProjectAs="[footer]">
          <p class="question" i18n>Want us to remind you to add your data?</p>
          <button type="button" kivoButton i18n (click)="openDataReminderSettings()">Set up a reminder</button>
          <button type="button" kivoButton="secondary" i18n (click)="closeClicked.emit()">No thanks, all good</button>
        </ng-container>
      }
    </app-settings-page>
  `,
  styles: `
    img {
      margin-bottom: 16px;
    }
    h2 {
      outline: none;
    }
    button {
      min-height: 40px;
      padding-block: 8px;
    }
    .question {
      text-align: center;
    }
  `,
})
export class GoodJobComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly router = inject(Router);
  /**
   * Needed only without an active stack, as the starting point for finding the settings page among
   * the parent routes.
   */
  private readonly route = inject(ActivatedRoute);
  private readonly paths = inject(NavigationHelper);
  private readonly analytics = analyticsScope('valtry');
  /**
   * A required query throws when it is read before the view exists, so it is read only in the
   * callback after the first render.
   */
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');

  readonly panelTitle = input.required<string>();
  /**
   * Emitted by the page's close button and by "No thanks, all good". The parent has to listen,
   * since nothing here closes the page.
   */
  readonly closeClicked = output();

  /**
   * Outside the web view the question stays hidden whatever the answer is, but the page still
   * waits for the answer before it stops loading.
   */
  protected readonly isWebView = inject(IS_WEBVIEW);
  /** Undefined until the answer, null when the home has none. */
  protected readonly reminder = toSignal(inject(ValtryDataApiService).getReminder());

  /**
   * The heading has tabindex -1, so a script can focus it although the Tab key skips it. Focus
   * placed there lets a screen reader go on from the new content.
   */
  constructor() {
    // The button that had the focus is gone with the form.
    afterNextRender(() => this.heading().nativeElement.focus());
  }

  protected openDataReminderSettings(): void {
    // Reported before the two ways part, so the click counts in both.
    this.analytics.clicked('reminderToAddDataSettingsButton');
    // With an active stack, the reminder page is put on top of the Valtry settings stack. Without
    // one, the router goes to "vly-reminder" below the settings route, and replaceUrl swaps the
    // history entry, so that going back does not lead to the thanks again.
    if (this.stackRouter.active())
      void this.stackRouter.setSettingsStackAndNavigate([
        ...this.paths.valtrySettingsStack(),
        [[this.paths.settingsPath('valtry/vly-reminder')]],
      ]);
    else void this.router.navigate(['vly-reminder'], { relativeTo: settingsRouteOf(this.route), replaceUrl: true });
  }
}
