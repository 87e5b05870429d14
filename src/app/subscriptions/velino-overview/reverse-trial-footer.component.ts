/*
 * A footer with the days left of the trial and a button to the paywall. The days come from the
 * parent and go on to the countdown unchanged. The host is positioned absolutely at the lower
 * edge, so it takes up no space, and the content beneath needs room of its own to scroll clear of
 * it.
 */
import { Component, inject, input } from '@angular/core';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { phoneAppOnly } from '../../ui-kit/dialog/phone-app-only';
import { PanelFooterComponent } from '../../ui-kit/panel/panel-footer.component';
import { FreeAccessCountdownComponent } from '../free-access-countdown.component';

/** Floats over the end of the overview during a reverse trial. */
@Component({
  selector: 'app-reverse-trial-footer',
  imports: [ButtonComponent, FreeAccessCountdownComponent, PanelFooterComponent],
  template: `
    <app-panel-footer>
      <app-reverse-trial-content-countdown [daysLeft]="daysLeft()" />
      <button type="button" kivoButton="primary-ai" i18n (click)="goToPaywall()">Keep saving</button>
    </app-panel-footer>
  `,
  styles: `
    :host {
      /* The blur alone leaves the tiles' texts readable through the countdown. */
      --veil: rgb(255 255 255 / 0.85);

      position: absolute;
      inset: auto 0 0;
      z-index: 1;
      padding-top: 12px;
      background: var(--velino-gradient-10), var(--veil);
      -webkit-backdrop-filter: blur(5px);
      backdrop-filter: blur(5px);
    }
    :host-context([data-theme='dark']) {
      --veil: rgb(21 23 26 / 0.85);
    }
  `,
})
export class ReverseTrialFooterComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  /**
   * Required, so reading it in the constructor would throw; the template reads it after the parent
   * has bound it.
   */
  readonly daysLeft = input.required<number>();

  /**
   * phoneAppOnly wraps the navigation once, and the template calls the function that it returns.
   * The path is looked up when the inner function runs, not when the footer is created.
   */
  protected readonly goToPaywall = phoneAppOnly(() =>
    this.stackRouter.pushRouteIfActive([this.paths.velinoPaywallPath()]),
  );
}
