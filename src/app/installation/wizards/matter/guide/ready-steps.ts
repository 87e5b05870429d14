/*
 * Holds the last guide steps before the connection: one set shows the device's blinking symbol,
 * the other belongs to the distance check. Each set shares one template across qnl, bz and nym,
 * and the classes of the first add a picture and its alternative text. PowerStep decides which of
 * the two sets a user meets first.
 */
import { Component } from '@angular/core';
import { ExternalLinkDirective } from '../../../../ui-kit/behaviours/external-link.directive';
import { prefersLessMotion } from '../../../../ui-kit/floating/play-animation';
import { DEVICE_STEP } from '../../../registration';
import { StepNoticeComponent } from '../../shared/step-notice.component';
import { LumoStep } from '../lumo-step';

/**
 * Shared imports of the three components that use ready.html. Angular flattens the nested array.
 */
const READY = [DEVICE_STEP, ExternalLinkDirective, StepNoticeComponent] as const;

/** A picture of a blinking symbol, or with reduced motion its still. */
const blinking = (name: string): string => `${name}.${prefersLessMotion() ? 'svg' : 'webp'}`;

@Component({ selector: 'app-qnl-lumo-ready-to-connect', imports: [READY], templateUrl: './ready.html' })
export class QnlLumoReadyToConnectComponent extends LumoStep {
  /**
   * With reduced motion this gives
   * assets/images/installation/qnl-lumo/qnl-lumo-ready-to-connect.svg, otherwise the same name
   * with .webp. The preference is read once, when the step is created.
   */
  protected readonly image = this.picture(blinking('ready-to-connect'), 'qnl');
  protected readonly alt = $localize`Device ready to connect`;
}

@Component({ selector: 'app-bz-lumo-connect', imports: [READY], templateUrl: './ready.html' })
export class BzLumoConnectComponent extends LumoStep {
  /**
   * The owner 'bz' is passed because the default would be the bz-nym folder.
   */
  protected readonly image = this.picture(blinking('connect-device'), 'bz');
  protected readonly alt = 'BZ Lumo';
}

@Component({ selector: 'app-nym-lumo-connect', imports: [READY], templateUrl: './ready.html' })
export class NymLumoConnectComponent extends LumoStep {
  protected readonly image = this.picture(blinking('connect-device'), 'nym');
  protected readonly alt = 'NYM Lumo';
}

/**
 * The three distance steps add nothing of their own to LumoStep. What differs is the prefix, which
 * comes from the device and not from the class.
 */
@Component({
  selector: 'app-qnl-lumo-confirm-distance',
  imports: [DEVICE_STEP],
  templateUrl: './confirm-distance.html',
})
export class QnlLumoConfirmDistanceComponent extends LumoStep {}

@Component({ selector: 'app-bz-lumo-confirm-distance', imports: [DEVICE_STEP], templateUrl: './confirm-distance.html' })
export class BzLumoConfirmDistanceComponent extends LumoStep {}

@Component({
  selector: 'app-nym-lumo-confirm-distance',
  imports: [DEVICE_STEP],
  templateUrl: './confirm-distance.html',
})
export class NymLumoConfirmDistanceComponent extends LumoStep {}
