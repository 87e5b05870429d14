import { Signal, computed, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
import { DomesticHotWaterAvailabilityStateService } from '../../core/hot-water/domestic-hot-water-availability-state.service';
import { DhwState } from '../../core/hot-water/hot-water';
import { StateColor } from '../../ui-kit/colors/state-color';
import { TerminationTimeService } from '../manual-control/termination-time.service';
import { PanelColors } from '../room-control/control-panel-frame.component';

/** Where no water is heated. */
export const QUIET_COLORS: PanelColors = {
  top: StateColor.offLight,
  bottom: StateColor.off,
  neon: StateColor.offNeon,
};

interface DhwPanel {
  state: Signal<DhwState | undefined>;
  isLoading: Signal<boolean>;
  /** The last load failed, and there is nothing to show from an earlier one. */
  isUnreachable: Signal<boolean>;
  loadAgain(): void;
}

/** What both panels do: load the state, count down to its next change, and load again then. */
export function injectDhwPanel(): DhwPanel {
  const dhwState = inject(DhwStateService);
  const availability = inject(DomesticHotWaterAvailabilityStateService);
  const countdown = inject(TerminationTimeService);
  const state = toSignal(dhwState.dhwState$);
  const hasFailed = signal(false);
  const load = (): void => {
    dhwState.loadDhwState().subscribe({ next: () => hasFailed.set(false), error: () => hasFailed.set(true) });
  };
  load();

  effect(() => {
    const expiry = state()?.nextStateChange;
    if (!expiry) return;
    const resolvedTimestamp = new Date();
    const remainingTimeInSeconds = (new Date(expiry).getTime() - resolvedTimestamp.getTime()) / 1000;
    countdown.init({ type: 'TIMER', remainingTimeInSeconds, expiry, resolvedTimestamp });
  });
  countdown.getOnTimeExpired().pipe(takeUntilDestroyed()).subscribe(load);
  return {
    state,
    isLoading: toSignal(dhwState.isLoading$, { initialValue: false }),
    isUnreachable: computed(() => !state() && hasFailed()),
    loadAgain: () => {
      // The kind of hot water may have failed, too, and it decides which panel this home has.
      availability.loadData();
      load();
    },
  };
}
