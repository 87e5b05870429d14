import { DestroyRef, Signal, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { PendingChange } from '../../core/store/pending-change';
import { TerminationTimeService } from '../manual-control/termination-time.service';
import { TemperatureInputService } from './temperature-input.service';

/**
 * What an open control panel shows and asks for: the backend's record, with the user's last change laid over it. Sliders
 * and buttons ask through `change`, so the last one holds. `R` is the record, `C` what can be asked of it. Every panel
 * provides its own draft, slider value and countdown.
 */
export abstract class ControlDraft<R extends object, C extends object> {
  protected readonly slider = inject(TemperatureInputService);
  protected readonly countdown = inject(TerminationTimeService);

  abstract readonly change: PendingChange<C>;
  /** The backend's last answer. */
  abstract readonly stored: Signal<R | undefined>;
  /** Whether a waiting change is sent as soon as the panel closes. Otherwise it waits out its quiet time. */
  protected readonly sendsOnClose: boolean = true;

  /** The record as it will be after the change. */
  protected abstract after(record: R, change: C): R;
  /** The record as the slider stands. */
  protected abstract withSlider(record: R): R;
  /** Asks for what the slider has been set to. */
  protected abstract askForSlider(): void;
  /** Brings slider and countdown in line with the record. */
  protected abstract setUp(record: R): void;
  abstract load(): void;

  /** From the press of a slider to its release. For a slider in a sheet, until the sheet has sent the choice. */
  readonly isTouched = signal(false);
  readonly isBusy = computed(() => !!this.change.latest());

  /** The record as it will be once all changes have been sent. */
  private readonly expected = computed(() =>
    [this.change.sent(), this.change.waiting()].reduce<R | undefined>(
      (record, change) => (record && change ? this.after(record, change) : record),
      this.stored(),
    ),
  );
  /**
   * What is on screen, and what the next change builds on. Like `expected`, but the backend changes nothing of it under the
   * finger. The release gives a new object even if nothing has changed, so that `setUp` runs and puts the slider back on
   * the value that holds.
   */
  readonly record = linkedSignal<{ expected?: R; isTouched: boolean; asked?: C }, R | undefined>({
    source: () => ({ expected: this.expected(), isTouched: this.isTouched(), asked: this.change.latest() }),
    computation: ({ expected, isTouched, asked }, previous) => {
      // What the user asked just before the press may not have been drawn yet.
      const isHeld = isTouched && (!asked || asked === previous?.source.asked);
      return (isHeld && previous?.value) || (expected && { ...expected });
    },
  }).asReadonly();
  /** Like `record`, but with the value under the finger. */
  readonly live = computed(() => {
    const record = this.record();
    return record && this.isTouched() && this.slider.temperature() ? this.withSlider(record) : record;
  });

  constructor() {
    effect(() => {
      const record = this.record();
      if (record) untracked(() => this.isTouched() || this.setUp(record));
    });
    this.countdown
      .getOnTimeExpired()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.load());
    inject(DestroyRef).onDestroy(() => this.sendsOnClose && this.change.flush());
  }

  /** The slider's press and release. */
  touch(isTouched: boolean): void {
    if (isTouched) this.change.hold();
    else this.askForSlider();
    this.isTouched.set(isTouched);
  }
}
