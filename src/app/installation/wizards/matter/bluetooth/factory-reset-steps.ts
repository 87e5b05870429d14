/*
 * Guides the user through a factory reset and then on to the Bluetooth scan. Both components share
 * continue() from FactoryResetStep, which marks the scan's navigation with where it came from. The
 * first shows fixed instructions, while the second loads the device record and picks its video and
 * text by firmware, with skeletons in their place while loading. A failed load or a missing serial
 * number is reported, and the user can still go on.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { KibanaReportingService } from '../../../../base/diagnostics/kibana-reporting.service';
import { SkeletonBoneComponent } from '../../../../ui-kit/buttons/skeleton-bone.component';
import { AddDeviceService, DEVICE_STEP, StepVideoComponent } from '../../../registration';
import { isFirmwareBefore } from '../../shared/firmware';
import { LumoStep } from '../lumo-step';

const LIST = 'ol { display: grid; gap: 12px; padding-inline-start: 1.5em; list-style: decimal; }';

/**
 * Base of both reset steps, so that they leave for the same scan with the same marker.
 */
abstract class FactoryResetStep extends LumoStep {
  protected continue(): void {
    // The not-found steps compare prevStep with exactly this string to offer a retry instead of a
    // first reset, so both places must change together.
    this.navigation.navigateToNextStep('bluetooth-device-scan', { prevStep: 'factory-reset' });
  }
}

@Component({
  selector: 'app-qnl-lumo-factory-reset',
  imports: [DEVICE_STEP, StepVideoComponent],
  template: `
    <app-device-step i18n-heading heading="Factory Reset">
      <app-step-video picture [src]="picture('factory-reset.mp4', 'qnl')" />
      <ol>
        <li i18n>
          <b>Remove the battery pack</b> from the base of your device by turning it and releasing, then
          <b>reinsert it</b> until it clicks into place
        </li>
        <li i18n>
          As soon as the kivo⁠° logo appears, <b>press and hold the screen</b> for 3 seconds, then <b>release</b> when
          text appears
        </li>
        <li i18n>
          To confirm, <b>press and hold the screen</b> again for 3 seconds, then <b>release</b> once the yellow circle
          is complete
        </li>
      </ol>
      <button kivoButton type="button" i18n (click)="continue()">Continue</button>
    </app-device-step>
  `,
  styles: LIST,
})
export class QnlLumoFactoryResetComponent extends FactoryResetStep {}

@Component({
  selector: 'app-bz-nym-lumo-factory-reset',
  imports: [DEVICE_STEP, SkeletonBoneComponent, StepVideoComponent],
  template: `
    <app-device-step i18n-heading heading="Factory Reset">
      @if (record.isLoading()) {
        <app-skeleton-bone picture width="200px" height="192px" />
      } @else {
        <app-step-video picture [src]="video()" />
      }
      @if (record.isLoading()) {
        <app-skeleton-bone height="44px" />
      } @else if (displayOldInstructions()) {
        <ol>
          <li i18n>
            <b>Press and hold all three buttons simultaneously</b> for 6 seconds and release once <b>FR</b> appears on
            the screen
          </li>
          <li i18n>
            <b>To confirm, press and hold the middle button</b> for 6 seconds and release once <b>FR</b> starts to blink
          </li>
        </ol>
      } @else {
        <p i18n>
          <b>Press and hold all three buttons simultaneously</b> for 5 seconds and release once <b>FR</b> appears on the
          screen
        </p>
      }
      <button kivoButton type="button" i18n (click)="continue()">Continue</button>
    </app-device-step>
  `,
  styles: LIST,
})
export class BzNymLumoFactoryResetComponent extends FactoryResetStep {
  /**
   * The loader takes a signal, so the fixed serial number is wrapped in one. It does not change
   * while this step lives.
   */
  protected readonly record = inject(AddDeviceService).getLineLumoDeviceResource(signal(this.serialNumber));
  /**
   * hasValue() has to come first, because value() of a resource in its error state throws. Without
   * a record the result is false, so a failed load ends in the new instructions.
   */
  protected readonly displayOldInstructions = computed(
    () => this.record.hasValue() && isFirmwareBefore(this.record.value(), 251, 1),
  );
  /**
   * Follows the same choice as the text, so video and instructions cannot disagree. For old
   * firmware the path becomes
   * assets/images/installation/bz-nym-lumo/bz-nym-lumo-factory-reset-old.mp4.
   */
  protected readonly video = computed(() =>
    this.picture(`factory-reset-${this.displayOldInstructions() ? 'old' : 'new'}.mp4`, 'bz-nym'),
  );

  constructor() {
    super();
    const reporting = inject(KibanaReportingService);
    const report = (text: string) => reporting.reportAsError(`BzNymLumoFactoryResetComponent: ${text}`);
    // Only reported: the step still renders and Continue stays usable.
    if (!this.serialNumber) report('No serial number provided in query params');
    // The load finishes after construction, so its error is watched through an effect, which runs
    // again when the error signal changes. The effect needs the injection context of the
    // constructor.
    effect(() => {
      const error = this.record.error();
      if (error) report(`Error loading device ${JSON.stringify(error)}`);
    });
  }
}
