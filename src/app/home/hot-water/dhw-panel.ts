import { Signal, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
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

/** Where the rings begin when a picture stands in the middle of the pill. */
export const PILL_MIDDLE = 0.55;

interface DhwPanel {
  state: Signal<DhwState | undefined>;
  isLoading: Signal<boolean>;
  /** The last load failed. */
  hasFailed: Signal<boolean>;
  load(): void;
}

/** What both panels do: load the state, count down to its next change, and load again then. */
export function injectDhwPanel(): DhwPanel {
  const dhwState = inject(DhwStateService);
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
  return { state, isLoading: toSignal(dhwState.isLoading$, { initialValue: false }), hasFailed, load };
}
