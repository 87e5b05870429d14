/*
 * Turns the collected answers and the heat pump flag into one of three verdicts and shows the page
 * that belongs to it. The answers come from the shared flow service, where the question screens
 * stored them, so this screen needs no inputs. From here a button either closes the flow with a
 * status, changes over to the self-fix flow, or asks the navigator for the repair step.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { FlowPageComponent } from '../flow/flow-page.component';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';
import { NoSelfFixContentComponent, SelfFixContentComponent } from './confirmation-contents';
import { IncidentDetectionFlowNavigator } from './incident-detection-flow-navigator.service';
import { verdictOn } from './incident-states';

/** The result of the diagnosis, and what follows from it. */
@Component({
  selector: 'app-incident-confirmation',
  imports: [ButtonComponent, FlowPageComponent, NoSelfFixContentComponent, SelfFixContentComponent],
  template: `
    @switch (verdict()) {
      @case ('FALSE_ALARM') {
        <app-flow-page leftButton="CLOSE" hasCoBranding i18n-heading heading="Your heating is working">
          <img picture src="assets/images/tendra/incident-detection/warm-room.svg" width="240" height="160" alt="" />
          <p i18n>
            The heat is arriving, so this looks like a false alarm. A room can warm up slowly after airing or on a very
            cold day.
          </p>
          <p i18n>kivo&#x2060;° keeps watching and tells you if the room stays cold.</p>
          <button type="button" kivoButton i18n (click)="falseAlarm()">Close incident</button>
        </app-flow-page>
      }
      @case ('SELF_FIX') {
        <app-incident-confirmation-self-fix-content
          [incident]="flow.incident()"
          [hasBookARepairUrl]="!!flow.bookARepairUrl()"
          (fixItNow)="fixItNow()"
          (fixItLater)="flow.updateIncidentAndCloseFlow('POWER_CHECK')"
          (bookARepair)="bookARepair()"
          (noThanksAllGood)="noThanksAllGood()"
        />
      }
      @case ('NO_SELF_FIX') {
        <app-incident-confirmation-no-self-fix-content
          (bookARepair)="bookARepair()"
          (noThanksAllGood)="noThanksAllGood()"
        />
      }
    }
  `,
  styles: ':host > * { display: block; height: 100%; }',
})
export class IncidentConfirmationComponent {
  protected readonly flow = inject(IncidentDetectionSelfFixService);
  private readonly incidentDetectionFlowService = inject(IncidentDetectionFlowNavigator);
  private readonly goTo = inject(GoToNavigator);
  /**
   * Until the stream emits, the home counts as having no heat pump. A cold radiator with hot water
   * therefore starts as SELF_FIX and changes to NO_SELF_FIX if true arrives.
   */
  private readonly hasHeatPump = toSignal(inject(HomeFacade).hasHeatPump$, { initialValue: false });

  /**
   * Warm heating wins over everything else. For example, { hasHotWater: true, hasHeating: false }
   * without a heat pump gives SELF_FIX, while { hasHotWater: false } gives NO_SELF_FIX with or
   * without one.
   */
  protected readonly verdict = computed(() => verdictOn(this.flow.diagnosisResult(), this.hasHeatPump()));

  protected falseAlarm(): void {
    this.flow.finishIncidentAndCloseFlow('FALSE_ALARM');
  }

  /**
   * Sends no status itself, unlike the "later" choice, which updates the incident to POWER_CHECK.
   * The self-fix flow reports its resumable steps once it is shown.
   */
  protected fixItNow(): void {
    void this.goTo.selfFix('POWER_CHECK');
  }

  /**
   * BOOK_A_REPAIR is not a screen: the navigator opens or suggests the repair services, and the
   * address stays at the confirmation.
   */
  protected bookARepair(): void {
    this.incidentDetectionFlowService.navigateToState('BOOK_A_REPAIR');
  }

  protected noThanksAllGood(): void {
    this.flow.finishIncidentAndCloseFlow('NO_HELP_NEEDED');
  }
}
