/*
 * Configures the Thread network of a border router and shows the progress. For a border router the
 * constructor starts the attempt at once; any other device stays in the 'Failed' state and gets a
 * notice instead. The states that the thread service emits drive the template: a busy notice by
 * default, success on 'Connected', troubleshooting and a retry button on 'Failed'. A denied
 * permission leads away to the local network prompt.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { addDeviceProductImagePath } from '../../../../core/devices/add-device-images';
import { isThreadBorderRouterDevice } from '../../../../core/devices/device-models';
import { AddDeviceStep, DEVICE_STEP } from '../../../registration';
import { StepNoticeComponent } from '../../shared/step-notice.component';
import { ThreadConfigurationTroubleshootingComponent } from '../../shared/thread-configuration-troubleshooting.component';
import { JoinState, MatterThreadService } from '../matter-thread.service';

/** Brings a border router that is online already into the home's Thread network. */
@Component({
  selector: 'app-configure-thread-border-router',
  imports: [DEVICE_STEP, StepNoticeComponent, ThreadConfigurationTroubleshootingComponent],
  template: `
    <app-device-step i18n-heading heading="Configure Thread network" [image]="image" [imageHeight]="120">
      <p i18n>Your thermostats and sensors reach the Internet through the Thread network of this device.</p>
      @switch (state()) {
        @case ('Connected') {
          <app-step-notice type="success" i18n>The Thread network is configured.</app-step-notice>
        }
        @case ('Failed') {
          @if (isBorderRouter) {
            <app-thread-configuration-troubleshooting issueType="ThreadConfigurationFailed" [deviceType]="deviceType" />
          } @else {
            <app-step-notice type="error" i18n>This device has no Thread network to configure.</app-step-notice>
          }
        }
        @default {
          <app-step-notice busy i18n
            >Configuring. Keep your phone in the same Wi-&#x2060;Fi network as the device.</app-step-notice
          >
        }
      }
      @if (state() === 'Failed' && isBorderRouter) {
        <button kivoButton type="button" i18n (click)="configure()">Try again</button>
      } @else {
        <button kivoButton type="button" i18n [disabled]="state() !== 'Connected'" (click)="close()">Done</button>
      }
    </app-device-step>
  `,
})
export class ConfigureThreadBorderRouterComponent extends AddDeviceStep {
  private readonly matterThreadService = inject(MatterThreadService);
  /**
   * Handed to the service with each attempt, so that the work there can be tied to the life of
   * this step.
   */
  private readonly life = inject(DestroyRef);

  protected readonly isBorderRouter = isThreadBorderRouterDevice(this.deviceType);
  protected readonly image = addDeviceProductImagePath(this.deviceType);
  /**
   * Has to start as 'Failed': configure() runs from that state alone, so with 'Connecting' the
   * first call from the constructor would return without doing anything. It also selects the error
   * notice for a device that is no border router.
   */
  protected readonly state = signal<JoinState>('Failed');

  constructor() {
    super();
    if (this.isBorderRouter) this.configure();
  }

  protected configure(): void {
    // Guards against a second attempt while one is running or after success. The state changes to
    // 'Connecting' before the subscription, so a quick second tap on the retry button stops here.
    if (this.state() !== 'Failed') return;
    this.state.set('Connecting');
    this.matterThreadService.configureThreadNetwork(this.serialNumber, this.life).subscribe((state) => {
      // A denial is not shown as a state of this step. The prompt is given this step's own route
      // path.
      if (state !== 'PermissionDenied') this.state.set(state);
      else this.navigation.navigateToLocalNetworkSettingsPrompt('configure-thread-border-router');
    });
  }
}
