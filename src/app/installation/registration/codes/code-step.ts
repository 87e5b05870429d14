/*
 * Runs the check of a code for the steps that extend it. A subclass hands submit the stream that
 * check builds, and the answer ends either in accept, which the subclass writes, or in report,
 * which names the problem. The busy state is set in submit and cleared by report or at the end of
 * goOn, so an accept that reaches neither leaves the step busy.
 */
import { DestroyRef, inject, signal } from '@angular/core';
import { EMPTY, Observable, Subscription, catchError, tap } from 'rxjs';
import { DeviceRegistrationInfo } from '../backend/crumbo-records';
import { CrumboService } from '../backend/crumbo.service';
import { StepOptions } from '../frame/add-device-navigation.service';
import { AddDeviceStep } from '../frame/add-device-step';
import { AddDeviceStepName } from '../frame/add-device-steps';
import { RegistrationInfoStorageService, RegistrationRecord } from './registration-info-storage.service';

export type CodeProblem =
  | 'invalid-code'
  | 'not-found'
  | 'unsupported'
  | 'already-registered'
  | 'bridge-needed'
  | 'not-a-bridge'
  | 'app-required'
  | 'failed';

/** Base of the steps that read a code: asks the backend for the device, and goes on or names the problem. */
export abstract class CodeStep extends AddDeviceStep {
  private readonly crumbo = inject(CrumboService);
  private running?: Subscription;

  protected readonly storage = inject(RegistrationInfoStorageService);
  protected readonly isSubmitting = signal(false);
  protected readonly problem = signal<CodeProblem | undefined>(undefined);
  /** The last one that was checked. */
  protected record: { serialNumber: string } = { serialNumber: '' };

  constructor() {
    super();
    // An answer that comes after the user has left would otherwise still call accept and could
    // open another step.
    inject(DestroyRef).onDestroy(() => this.running?.unsubscribe());
  }

  protected abstract accept(info: DeviceRegistrationInfo, record: RegistrationRecord): void;

  /**
   * Goes along with each tracked failure, and stays false unless a subclass overrides it.
   */
  protected homeHasBridge(): boolean {
    return false;
  }

  /** Starts the work on a code, and ends that on an earlier one, whose answer would belong to another device. */
  protected submit(work$: Observable<unknown>): void {
    this.running?.unsubscribe();
    // Cleared before the subscription, because work that fails at once reports its problem during
    // subscribe, and clearing later would wipe that out.
    this.problem.set(undefined);
    this.isSubmitting.set(true);
    // Catches failures from outside check, which handles its own.
    this.running = work$.subscribe({ error: () => this.report('failed') });
  }

  protected check(record: RegistrationRecord): Observable<unknown> {
    this.record = record;
    const result$ =
      'passcode' in record
        ? this.crumbo.getMatterDeviceRegistrationInfo(record.serialNumber, record.passcode)
        : this.crumbo.getDeviceRegistrationInfo(record.serialNumber, record.authCode);
    // An undefined result, or a type name not listed here, counts as "failed".
    return result$.pipe(
      tap((result) => {
        if (result?.__typename === 'DeviceRegistrationInfo') this.accept(result, record);
        else if (result?.__typename === 'DeviceNotFoundError') this.report('not-found', 'notFound');
        else if (result?.__typename === 'UnsupportedDeviceError') this.report('unsupported', 'unsupportedDeviceError');
        else this.report('failed');
      }),
      catchError(() => {
        // Since catchError stands behind tap, an exception thrown by accept ends here as well.
        // EMPTY then completes without a value, so a step chained behind check gets nothing to
        // work on.
        this.report('failed');
        return EMPTY;
      }),
    );
  }

  /** The step stays busy until the next one has taken its place. */
  protected goOn(step: AddDeviceStepName, options: StepOptions): void {
    // Using finally frees the step even when the navigation fails.
    void this.navigation.open(step, options).finally(() => this.isSubmitting.set(false));
  }

  /**
   * Without a reason the problem is shown but not tracked, as with "failed".
   */
  protected report(problem: CodeProblem, reason?: string): void {
    this.isSubmitting.set(false);
    this.problem.set(problem);
    if (reason) this.trackFailure(reason);
  }

  protected trackFailure(reason: string): void {
    this.tracker.trackAddDeviceFailed(this.record, reason, this.homeHasBridge());
  }
}
