import { Component, output } from '@angular/core';
import { STEP_PARTS, WizardStep } from './wizard-step';

const PRESSED_WPS = $localize`Pressed WPS button`;

@Component({
  selector: 'app-press-router-wps, app-vlm-press-router-wps, app-uj-lumo-press-router-wps',
  imports: [STEP_PARTS],
  template: `
    <app-wizard-page i18n-heading heading="Press the WPS button on your Wi-&#x2060;Fi Router">
      <app-wizard-picture [src]="pictures.wpsRouter" />
      <p i18n>This activates Simple Setup. Your router will search for your {{ product }} for a few minutes.</p>
      @if (isBridge) {
        <app-step-notice i18n
          >Check the top or back of your router to find the WPS button. Its location may differ depending on your router
          model.</app-step-notice
        >
      } @else {
        <app-step-notice i18n
          >Check the top or back of your router to find the WPS button. Its location and name may differ depending on
          your router model.</app-step-notice
        >
      }
      <button kivoButton type="button" (click)="completed.emit()">{{ buttonText }}</button>
      <button kivoButton="secondary" type="button" (click)="routerDoesNotSupportWPS.emit()" i18n>
        My router doesn't support WPS
      </button>
    </app-wizard-page>
  `,
})
export class PressRouterWpsComponent extends WizardStep {
  readonly completed = output();
  readonly routerDoesNotSupportWPS = output();

  protected readonly buttonText = this.device.kind === 'optimiser' ? $localize`WPS activated` : PRESSED_WPS;
}

@Component({
  selector: 'app-press-bridge-wps, app-press-vlm-wps, app-press-uj-lumo-wps',
  imports: [STEP_PARTS],
  template: `
    <app-wizard-page [heading]="heading">
      <app-wizard-picture [src]="pictures.wpsDevice" />
      @switch (device.kind) {
        @case ('bridge') {
          <p i18n>This allows your Bridge to connect to your Wi-&#x2060;Fi via WPS.</p>
        }
        @case ('optimiser') {
          <ol>
            <li i18n>Click the middle button to open the Menu</li>
            <li i18n>Select "Wi-&#x2060;Fi Connection"</li>
            <li i18n>Select "Start WPS"</li>
            <li i18n>Select "Continue"</li>
          </ol>
          <p i18n>
            Starting WPS on your Vilmar will complete the simple setup (WPS) and connect the device to your
            Wi-&#x2060;Fi network.
          </p>
        }
        @case ('receiver') {
          <p i18n>
            Pressing the Button on your Relvin will complete the simple setup (WPS) and connect the device to your
            Wi-&#x2060;Fi network.
          </p>
        }
      }
      <button kivoButton type="button" (click)="completed.emit()">{{ buttonText }}</button>
    </app-wizard-page>
  `,
})
export class PressDeviceWpsComponent extends WizardStep {
  readonly completed = output();

  protected readonly heading = this.isBridge
    ? $localize`Press the WPS button on your  Bridge`
    : $localize`Start WPS on your ${this.product}:product:`;
  protected readonly buttonText = this.device.kind === 'optimiser' ? $localize`Pressed Connect` : PRESSED_WPS;
}
