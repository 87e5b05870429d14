/*
 * Holds two screens for a confirmed problem, one that offers the guide and one that offers only a
 * repair. Both inject no service and turn each of their own buttons into an output, so the parent
 * decides what a choice does. The CLOSE button is the exception: the flow page handles it through
 * the flow service, and no output here tells the parent of it.
 */
import { Component, input, output } from '@angular/core';
import { SupplementedIncident } from '../../core/care/supplemented-incident';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { FlowPageComponent } from '../flow/flow-page.component';

@Component({
  selector: 'app-incident-confirmation-self-fix-content',
  imports: [ButtonComponent, FlowPageComponent],
  template: `
    <app-flow-page leftButton="CLOSE" hasCoBranding i18n-heading heading="You may be able to fix this yourself">
      <img picture src="assets/images/tendra/incident-detection/guide.svg" width="180" height="120" alt="" />
      @if (incident(); as incident) {
        <p i18n>You’ve confirmed that the heating in your room {{ incident.zoneName }} is not working as expected.</p>
      } @else {
        <p i18n>You’ve confirmed that your heating is not working as expected.</p>
      }
      <p i18n>You can try to safely fix it with our step-by-step guide before you call a professional.</p>
      <button type="button" kivoButton i18n (click)="fixItNow.emit()">Fix it now</button>
      <button type="button" kivoButton="secondary" i18n (click)="fixItLater.emit()">Fix it later</button>
      @if (hasBookARepairUrl()) {
        <button type="button" kivoButton="secondary" i18n (click)="bookARepair.emit()">Book a repair</button>
      }
      <button type="button" kivoButton="tertiary" i18n (click)="noThanksAllGood.emit()">No thanks, all good</button>
    </app-flow-page>
  `,
})
export class SelfFixContentComponent {
  /**
   * Optional, because the flow also runs without an incident. The text then leaves out the room,
   * and it changes to name the room if the incident arrives while the screen is shown.
   */
  readonly incident = input<SupplementedIncident>();
  /**
   * False by default, so the repair button stays hidden until the parent sets this.
   */
  readonly hasBookARepairUrl = input(false);
  readonly fixItNow = output();
  readonly fixItLater = output();
  readonly bookARepair = output();
  readonly noThanksAllGood = output();
}

/**
 * Takes no inputs: the text covers hot water and heating alike and names no room.
 */
@Component({
  selector: 'app-incident-confirmation-no-self-fix-content',
  imports: [ButtonComponent, FlowPageComponent],
  template: `
    <app-flow-page leftButton="CLOSE" hasCoBranding i18n-heading heading="A professional can help">
      <img picture src="assets/images/tendra/self-fix/repair.svg" width="233" height="155" alt="" />
      <p i18n>
        You have confirmed that you don’t have hot water/heating. There is a problem with your heating and kivo&#x2060;°
        suggests that you get your system checked by a professional.
      </p>
      <button type="button" kivoButton i18n (click)="bookARepair.emit()">Book a repair</button>
      <button type="button" kivoButton="tertiary" i18n (click)="noThanksAllGood.emit()">No thanks, all good</button>
    </app-flow-page>
  `,
})
export class NoSelfFixContentComponent {
  /**
   * The button is shown unconditionally here, unlike in the screen with the guide, so the parent
   * has to handle a tap while no repair address is known.
   */
  readonly bookARepair = output();
  readonly noThanksAllGood = output();
}
