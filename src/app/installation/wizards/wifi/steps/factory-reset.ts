/*
 * Shows how to reset a device by hand. Neither page sends anything to the device or checks that
 * the reset took place: Continue merely reports that the user is done. The Bridge page is fixed,
 * while the other one first loads the device's record to choose the video that fits its firmware.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { SkeletonBoneComponent } from '../../../../ui-kit/buttons/skeleton-bone.component';
import { AddDeviceService } from '../../../registration';
import { isFirmwareBefore } from '../../shared/firmware';
import { PICTURES } from '../wifi-device';
import { STEP_PARTS, WizardStep } from './wizard-step';

/**
 * Needs nothing from the device, so it doesn't extend `WizardStep` as the page below does.
 */
@Component({
  selector: 'app-bridge-lumo-factory-reset',
  imports: [STEP_PARTS],
  template: `
    <app-wizard-page i18n-heading heading="Factory Reset">
      <app-wizard-picture [src]="video" />
      <ol>
        <li i18n>Press and hold the <b>WPS button</b> for 10 seconds, then release when the LEDs start pulsing.</li>
        <li i18n>When the Factory Reset is complete, all LEDs will blink five times.</li>
      </ol>
      <button kivoButton type="button" (click)="continue.emit()" i18n>Continue</button>
    </app-wizard-page>
  `,
})
export class BridgeLumoFactoryResetComponent {
  readonly continue = output();

  protected readonly video = `${PICTURES}/bridge-lumo/bridge-lumo-factory-reset.mp4`;
}

/**
 * Picture and text are both held back behind placeholders until the record has loaded. Otherwise
 * the page could start with the 'new' video and swap it for the 'old' one.
 */
@Component({
  selector: 'app-uj-lumo-factory-reset',
  imports: [STEP_PARTS, SkeletonBoneComponent],
  template: `
    <app-wizard-page i18n-heading heading="Factory Reset">
      @if (record.isLoading()) {
        <app-skeleton-bone picture height="192px" />
      } @else {
        <app-wizard-picture [src]="video()" />
      }
      @if (record.isLoading()) {
        <app-skeleton-bone height="134px" />
      } @else {
        <ol>
          <li i18n>
            Press and hold the <b>WPS button</b> and the <b>heating button</b> simultaneously for 3 seconds, then
            release when the LEDs start pulsing.
          </li>
          <li i18n>To confirm, <b>press and hold the WPS button</b> for another 3 seconds, then release.</li>
          <li i18n>When the Factory Reset is complete, all LEDs will blink five times.</li>
        </ol>
      }
      <button kivoButton type="button" (click)="continue.emit()" i18n>Continue</button>
    </app-wizard-page>
  `,
})
export class UjLumoFactoryResetComponent extends WizardStep {
  readonly continue = output();

  /**
   * The serial number is read once from the base class, whose fields are ready before this
   * initialiser runs. The signal around it never changes, so the resource stays with this one
   * device.
   */
  protected readonly record = inject(AddDeviceService).getLineLumoDeviceResource(signal(this.device.serialNumber));
  /**
   * `hasValue()` has to come first, so that `value()` is not read after a failed load. Without a
   * record the 'new' video is used. A record for which `isFirmwareBefore` says yes to 251, 1 gives
   * the file name ending in `-old.mp4`.
   */
  protected readonly video = computed(() => {
    const isOld = this.record.hasValue() && isFirmwareBefore(this.record.value(), 251, 1);
    return `${PICTURES}/uj-lumo/uj-lumo-factory-reset-${isOld ? 'old' : 'new'}.mp4`;
  });
}
