import { DestroyRef, inject, signal } from '@angular/core';
import { EMPTY, Observable, Subscription, catchError, tap } from 'rxjs';
import { DeviceRegistrationInfo } from '../backend/crumbo-records';
import { CrumboService } from '../backend/crumbo.service';
import { RegistrationInfoStorageService, RegistrationRecord } from '../codes/registration-info-storage.service';
import { injectOpenArticle } from '../dialogs/open-article';
import { FROM_SCANNER } from '../frame/add-device-navigation.service';
import { AddDeviceStep } from '../frame/add-device-step';
import { injectHomeBridge } from '../frame/home-bridge';
import { EntryWay, decideRegistration } from './registration-decision';

export type CodeProblem =
  | 'invalid-code'
  | 'not-found'
  | 'unsupported'
  | 'already-registered'
  | 'bridge-needed'
  | 'not-a-bridge'
  | 'app-required'
  | 'failed';

/** Base of the three steps that read a code: asks who owns the device, and goes on or names the problem. */
export abstract class CodeEntryStep extends AddDeviceStep {
  private readonly crumbo = inject(CrumboService);
  private readonly storage = inject(RegistrationInfoStorageService);
  private readonly openArticle = injectOpenArticle();
  private readonly bridge = injectHomeBridge();
  private running?: Subscription;
  private record = { serialNumber: '' };

  protected abstract readonly way: EntryWay;
  protected readonly isSubmitting = signal(false);
  protected readonly problem = signal<CodeProblem | undefined>(undefined);

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => this.running?.unsubscribe());
  }

  /** Starts the work on a code. It ends that on an earlier code, whose answer would belong to another device. */
  protected submit(work$: Observable<unknown>): void {
    this.running?.unsubscribe();
    this.problem.set(undefined);
    this.isSubmitting.set(true);
    this.running = work$.subscribe({ error: () => this.report('failed') });
  }

  protected check(record: RegistrationRecord): Observable<unknown> {
    this.record = record;
    const result$ =
      'passcode' in record
        ? this.crumbo.getMatterDeviceRegistrationInfo(record.serialNumber, record.passcode)
        : this.crumbo.getDeviceRegistrationInfo(record.serialNumber, record.authCode);
    return result$.pipe(
      tap((result) => {
        if (result?.__typename === 'DeviceRegistrationInfo') this.decide(result, record);
        else if (result?.__typename === 'DeviceNotFoundError') this.report('not-found', 'notFound');
        else if (result?.__typename === 'UnsupportedDeviceError') this.report('unsupported', 'unsupportedDeviceError');
        else this.report('failed');
      }),
      catchError(() => {
        this.report('failed');
        return EMPTY;
      }),
    );
  }

  protected report(problem: CodeProblem, reason?: string): void {
    this.isSubmitting.set(false);
    this.problem.set(problem);
    if (reason) this.trackFailure(reason);
  }

  protected trackFailure(reason: string): void {
    this.tracker.trackAddDeviceFailed(this.record, reason, !!this.bridge());
  }

  protected openAlreadyRegisteredHelp(): void {
    this.tracker.trackClickSupportPageOnDeviceAlreadyRegisteredError(this.record);
    this.openArticle('deviceAlreadyRegistered');
  }

  private decide(info: DeviceRegistrationInfo, record: RegistrationRecord): void {
    const { deviceSerial, deviceType, ownership, homeHasBridgeLumo } = info;
    const trackedSerial = this.way === 'manual' ? deviceSerial : record.serialNumber;
    this.tracker.addDevice({ serialNumber: trackedSerial, deviceType, ownership: ownership?.__typename });

    const decision = decideRegistration(info, this.way, !!this.bridge());
    if ('problem' in decision) return this.report(decision.problem, decision.reason);

    // The next steps find the record by the serial number in their address.
    const serialNumber = this.way === 'camera' ? record.serialNumber : deviceSerial;
    const bridgeLumo = homeHasBridgeLumo && { homeHasBridgeLumo: homeHasBridgeLumo.__typename };
    this.storage.save({ ...record, ...bridgeLumo, serialNumber });

    // The step of the phone app's scanner has nothing to come back to.
    const replace = this.way === 'host';
    const only = { serialNumber, deviceType, ...decision.query, from: replace ? FROM_SCANNER : undefined };
    if (decision.step === 'device-found') this.tracker.trackContinue(decision.step);
    void this.navigation.open(decision.step, { only, replace }).finally(() => this.isSubmitting.set(false));
  }
}
