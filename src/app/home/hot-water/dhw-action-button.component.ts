/*
 * Shows one button that fits the state of the hot water: the state picks an action, and the action
 * picks the button. Boosting and resuming the schedule go out through the change of DhwDraft,
 * whose latest value also tells whether such a request is under way. Holiday mode sends nothing
 * and leads to its settings instead.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { DhwUiState } from '../../core/hot-water/hot-water';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { tookOver } from '../room-control/took-over';
import { DhwDraft } from './dhw-draft';

type DhwAction = 'BOOST' | 'RESUME_SCHEDULE' | 'HOLIDAY_MODE';

/**
 * A state that is not listed has no action, and then no button is shown.
 */
const ACTIONS: Partial<Record<DhwUiState, DhwAction>> = {
  OFF: 'BOOST',
  SCHEDULE_OFF: 'BOOST',
  SCHEDULE_ON: 'BOOST',
  AWAY_OFF: 'BOOST',
  AWAY_ON: 'BOOST',
  BOOST: 'RESUME_SCHEDULE',
  HOLIDAY_MODE_ON: 'HOLIDAY_MODE',
  HOLIDAY_MODE_OFF: 'HOLIDAY_MODE',
};

/** The one thing that most people want next from their hot water. */
@Component({
  selector: 'app-dhw-action-button',
  imports: [ButtonComponent, SvgSymbolDirective],
  template: `
    @switch (action()) {
      @case ('BOOST') {
        <button kivoButton type="button" [disabled]="isBusy()" (click)="change.sendNow({ mode: 'BOOST' })">
          <svg appSvgSymbol="boost" appSvgSize="20px" aria-hidden="true"></svg>
          <span i18n>Boost Hot Water</span>
        </button>
      }
      @case ('RESUME_SCHEDULE') {
        <button kivoButton type="button" [disabled]="isBusy()" (click)="change.sendNow({ mode: 'SCHEDULE' })">
          <svg appSvgSymbol="smart-schedule-resume" appSvgSize="20px" aria-hidden="true"></svg>
          <span i18n>Resume Schedule</span>
        </button>
      }
      @case ('HOLIDAY_MODE') {
        <button kivoButton type="button" i18n (click)="openHolidayModeSettings()">Modify Holiday Mode settings</button>
      }
    }
  `,
})
export class DhwActionButtonComponent {
  protected readonly change = inject(DhwDraft).change;
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly router = inject(Router);

  readonly uiState = input.required<DhwUiState>();
  protected readonly action = computed(() => ACTIONS[this.uiState()]);
  private readonly isNew = tookOver(this.action);
  /** What the button has asked is on its way. The switch can still overrule it. */
  protected readonly isBusy = computed(() => {
    const latest = this.change.latest();
    // This is the mode the button would send. In SCHEDULE_ON the action is BOOST, so a latest
    // change of { mode: 'BOOST' } disables the button, while a change to another mode, or one
    // without a mode, does not do so by itself. The holiday button does not read isBusy.
    const mode = this.action() === 'BOOST' ? 'BOOST' : 'SCHEDULE';
    return this.isNew() || (!!latest && 'mode' in latest && latest.mode === mode);
  });

  protected openHolidayModeSettings(): void {
    // With an active stack router the whole stack of settings pages is handed over; without one
    // the plain router opens the single path.
    if (this.stackRouter.active())
      void this.stackRouter.setSettingsStackAndNavigate(this.paths.holidayModeSettingsStack());
    else void this.router.navigate([this.paths.holidayModeSettingsPath()]);
  }
}
