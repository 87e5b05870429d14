/*
 * Warns that load shifting is off for the circuit the parent has chosen, and offers to switch it
 * on. One computed value weighs the Equira state against what the heat pump offers. The template,
 * the host's display style and the click handler all read that value, so they agree on when the
 * warning applies.
 */
import { Component, computed, input } from '@angular/core';
import { EquiraNoticeComponent } from '../equira-notice.component';
import { equiraSignals, heatPumpSignals } from '../equira-signals';

/** Tells that Equira leaves the shown circuit alone, and switches it on. */
@Component({
  selector: 'app-equira-disabled-warnings',
  imports: [EquiraNoticeComponent],
  template: `
    @if (isShown()) {
      <app-equira-notice warning nested i18n-actionText actionText="Enable now" (act)="enable()">
        @if (showingSpaceHeating()) {
          <ng-container i18n>Equira for room heating is currently disabled.</ng-container>
        } @else {
          <ng-container i18n>Equira for hot water is currently disabled.</ng-container>
        }
      </app-equira-notice>
    }
  `,
  host: { '[style.display]': 'isShown() ? "block" : "none"' },
})
export class EquiraDisabledWarningsComponent {
  readonly showingSpaceHeating = input.required<boolean>();

  private readonly equira = equiraSignals();
  private readonly heatPump = heatPumpSignals();

  protected readonly isShown = computed(() => {
    // The empty fallback lets this destructuring work while there is no state.
    const { spaceHeating, domesticHotWater } = this.equira.state() ?? {};
    const [circuit, isOffered] = this.showingSpaceHeating()
      ? [spaceHeating, this.heatPump.hasHeating()]
      : [domesticHotWater, this.heatPump.hasHotWater()];
    // `isOffered` stays undefined until the heat pump has loaded, and `!!` turns that into a
    // hidden warning.
    return !this.equira.isLoading() && !circuit?.loadShiftingEnabled && !!isOffered;
  });

  protected enable(): void {
    if (!this.isShown()) return;
    if (this.showingSpaceHeating()) this.equira.service.toggleSpaceHeatingLoadShifting(true);
    else this.equira.service.toggleDomesticHotWaterLoadShifting(true);
  }
}
