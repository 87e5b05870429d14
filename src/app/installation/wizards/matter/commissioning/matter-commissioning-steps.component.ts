/*
 * Runs the Matter commissioning of one device and shows it as a list of two stages. On init it
 * loads the stored onboarding payload and starts commissioning with it, or, if there is none, asks
 * whether the device is connected already. Either way a stream of JoinState values sets the state
 * model, from which the badges are derived and which the parent can bind. Success clears the
 * stored data, and a state without a stage emits error.
 */
import { Component, DestroyRef, OnInit, computed, inject, input, model, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, catchError, map, of } from 'rxjs';
import { AddDeviceService, RegistrationInfoStorageService } from '../../../registration';
import { JoinState, MatterThreadService } from '../matter-thread.service';
import { NumberBadgeComponent } from './number-badge.component';

/**
 * Number of finished stages, which is also the index of the running one. With JoiningNetwork, 1,
 * the first stage is done and the second loads. With Connected, 2, both are done and no index
 * matches, so nothing loads. A state left out here counts as a failure.
 */
const STAGES_DONE: Partial<Record<JoinState, number>> = { Connecting: 0, JoiningNetwork: 1, Connected: 2 };

/** Has the phone app commission a device, and shows how far it has come. */
@Component({
  selector: 'app-matter-commissioning-steps',
  imports: [NumberBadgeComponent],
  template: `
    <ol aria-live="polite">
      @for (stage of stages; track $index) {
        @let isDone = $index < (stagesDone() ?? 0);
        <li>
          <app-number-badge
            [number]="$index + 1"
            [state]="isDone ? 'SUCCESS' : 'NEUTRAL'"
            [isLoading]="$index === stagesDone()"
          />
          {{ isDone ? stage.done : stage.open }}
        </li>
      }
    </ol>
  `,
  styles: `
    ol {
      display: grid;
      gap: 14px;
      margin: 16px 0 0;
      padding: 16px;
      border-radius: var(--kvd-radius-l);
      color: var(--color-text-primary);
      background: var(--color-background-secondary-lvl-1);
    }
    li {
      display: flex;
      gap: 12px;
      align-items: center;
    }
  `,
})
export class MatterCommissioningStepsComponent implements OnInit {
  private readonly matterThreadService = inject(MatterThreadService);
  private readonly addDeviceService = inject(AddDeviceService);
  private readonly storage = inject(RegistrationInfoStorageService);
  private readonly life = inject(DestroyRef);

  readonly serialNumber = input.required<string>();
  readonly state = model<JoinState>('Connecting');
  // eslint-disable-next-line @angular-eslint/no-output-native -- No element inside fires the native event.
  readonly error = output();

  protected readonly stages = [
    { open: $localize`Connecting your phone to the device`, done: $localize`Phone connected to the device` },
    { open: $localize`Adding the device to your home network`, done: $localize`Device added to your home network` },
  ];
  /** Nothing after a failure, so that no stage seems to run. */
  protected readonly stagesDone = computed(() => STAGES_DONE[this.state()]);

  /**
   * The required input has no value yet in the constructor, so the work starts here.
   */
  ngOnInit(): void {
    const serial = this.serialNumber();
    const payload = this.storage.loadMatter(serial)?.matterOnboardingPayload;
    const states$ = payload
      ? this.matterThreadService.triggerMatterCommissioning(serial, payload, this.life)
      : this.stateWithoutCode(serial);
    // ngOnInit is outside the injection context, so takeUntilDestroyed needs the DestroyRef passed
    // in.
    states$.pipe(takeUntilDestroyed(this.life)).subscribe((state) => {
      // Set before the check below, because stagesDone is computed from it. A parent bound to the
      // model also gets the new state before error is emitted.
      this.state.set(state);
      // The payload is dropped only on success, so after a failure it is still there for another
      // attempt.
      if (state === 'Connected') this.storage.forget(serial);
      else if (this.stagesDone() === undefined) this.error.emit();
    });
  }

  /** The code is gone once the device is connected, so coming back here after that must not look like a failure. */
  private stateWithoutCode(serial: string): Observable<JoinState> {
    // A failed request becomes undefined and then 'Failed', just like a missing device or
    // connection state. As catchError stands before map, the stream gives a state instead of an
    // error, which the subscriber does not handle.
    return this.addDeviceService.loadLineLumoDevice(serial).pipe(
      catchError(() => of(undefined)),
      map((device) => (device?.connectionState?.value ? 'Connected' : 'Failed')),
    );
  }
}
