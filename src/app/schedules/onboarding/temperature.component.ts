/*
 * Shows the heading and the closable tip of the temperature step. The tip is worked out from the
 * room and the week pattern that the onboarding service holds, and whether it is open is kept
 * there too. A closed tip therefore stays closed only until the service changes step or starts
 * over.
 */
import { Component, ElementRef, computed, inject, viewChild } from '@angular/core';
import { AnimateDirective } from '../../ui-kit/floating/animate.directive';
import {
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';
import { tipText } from './onboarding-options';
import { SmartScheduleOnboardingService } from './smart-schedule-onboarding.service';

@Component({
  selector: 'app-temperature',
  imports: [
    AnimateDirective,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
  ],
  template: `
    <img width="240" height="160" src="assets/images/smart-schedule/temperatures.svg" alt="" />
    <h2 #heading tabindex="-1" i18n>Adjust your temperatures</h2>
    <p i18n>You can always change this schedule afterwards.</p>
    @if (onboarding.showInfoTip() && tip()) {
      <app-notification-message
        appAnimate="opacityEnterLeaveAnimation"
        customIcon="info-button"
        [type]="info"
        (closed)="closeTip()"
      >
        <app-notification-message-title i18n>Tip</app-notification-message-title>
        <app-notification-message-subtitle>{{ tip() }}</app-notification-message-subtitle>
      </app-notification-message>
    }
  `,
  styleUrl: './steps.css',
  styles: `
    img {
      margin: 24px auto 8px;
    }
    :host h2 {
      margin-bottom: 0;
    }
    p {
      margin-bottom: 14px;
      text-align: center;
      color: var(--color-text-secondary);
    }
  `,
})
export class TemperatureComponent {
  protected readonly onboarding = inject(SmartScheduleOnboardingService);
  /**
   * Focused when the tip closes. Its tabindex of -1 lets code focus it without adding a stop for
   * the Tab key.
   */
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');

  /**
   * Templates reach only members of the class, so the enum value is held here.
   */
  protected readonly info = NotificationMessageType.Info;
  /**
   * Undefined without a chosen room or when the room has no tip, as with OTHER, and the template
   * then leaves the message out. BATHROOM with THREEDAY gives the sentence with 23 degrees.
   */
  protected readonly tip = computed(() => {
    const room = this.onboarding.selectedRoomConfig();
    return room && tipText(room, this.onboarding.smartScheduleSetup().weekDayType);
  });

  /**
   * The close button disappears together with the message, so the focus is moved to the heading;
   * otherwise a keyboard or screen reader user would lose their place.
   */
  protected closeTip(): void {
    this.onboarding.showInfoTip.set(false);
    this.heading().nativeElement.focus();
  }
}
