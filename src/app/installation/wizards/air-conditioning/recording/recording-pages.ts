/*
 * Shows the two screens of the thermostat-mode recording that record nothing themselves: an
 * introduction before cool mode is taught, and a question whether heat mode is wanted too. Neither
 * calls a service. Each reports the user's choice through its outputs and leaves the next screen
 * to its parent.
 */
import { Component, input, output, signal } from '@angular/core';
import { SvgSymbolDirective } from '../../../../ui-kit/icons/svg-symbol.directive';
import { STEP_PARTS } from '../frame/step-parts';

@Component({
  selector: 'app-step-setup-ac-clc-recording-intro',
  imports: [STEP_PARTS],
  template: `
    @if (isFirstPage()) {
      <app-frim-step i18n-heading heading="Thermostat Mode" video="settings/thermostatic">
        <p i18n>
          In this mode, the Frimo works as a room thermostat. It turns your AC on and off to control the room
          temperature.<br /><br />This is a limited control mode. Some settings like Swing, Fan, Dry and more are not
          available in this mode.<br /><br /><a appExternalLink helpCenterArticle="whatIsThermostatMode"
            >What is Thermostat Mode?</a
          >
        </p>
        <button kivoButton type="button" i18n (click)="isFirstPage.set(false)">Next</button>
      </app-frim-step>
    } @else {
      <app-frim-step i18n-heading heading="Teach kivo&#x2060;°" image="ac-rec-instructions.png">
        <p i18n>Teach kivo&#x2060;° your AC settings with your AC remote.</p>
        <button kivoButton type="button" i18n (click)="completed.emit()">Next</button>
      </app-frim-step>
    }
  `,
})
export class RecordingIntroComponent {
  /**
   * Comes from the second page; the button of the first page just turns the page.
   */
  readonly completed = output();
  /**
   * Starts anew with each instance, and there is no way back to the first page within one.
   */
  protected readonly isFirstPage = signal(true);
}

@Component({
  selector: 'app-step-setup-ac-clc-recording-heat-mode-question',
  imports: [STEP_PARTS, SvgSymbolDirective],
  template: `
    <app-frim-step i18n-heading heading="Do you also want to use Heat mode?">
      <svg picture appSvgSymbol="air-conditioning-tavra-heat" appSvgSize="150px" aria-hidden="true"></svg>
      <button kivoButton type="button" [disabled]="isLoading()" i18n (click)="recordHeatModeRequested.emit()">
        Record heat mode
      </button>
      <button kivoButton="secondary" type="button" [disabled]="isLoading()" i18n (click)="completed.emit()">
        Not now
      </button>
    </app-frim-step>
  `,
})
export class RecordingHeatModeQuestionComponent {
  readonly isLoading = input(false);
  /**
   * Means that the user declines heat mode, upon which the parent confirms the recording with cool
   * mode alone.
   */
  readonly completed = output();
  readonly recordHeatModeRequested = output();
}
