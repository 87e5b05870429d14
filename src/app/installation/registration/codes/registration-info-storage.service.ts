import { Injectable } from '@angular/core';
import { asJson, storedItem } from '../../../base/stored-item';
import { REGISTRATION_INFO_PREFIX } from '../../../core/devices/registration-info-key';
import { RegistrationInformation } from './code-patterns';

export interface MatterRegistrationInformation {
  serialNumber: string;
  /** The pairing code as it was typed, or the text of the Matter QR code. */
  matterOnboardingPayload: string;
  passcode: number;
  homeHasBridgeLumo: string;
}

export type RegistrationRecord = RegistrationInformation | MatterRegistrationInformation;

/** A device has one of the two. */
export interface DeviceCode {
  authCode?: string;
  passCode?: number;
}

/** The phone app gives the passcode as a number or as its digits. */
export const matterRecord = (
  serialNumber: string,
  matterOnboardingPayload: string,
  passcode: string | number | undefined,
): MatterRegistrationInformation => ({
  serialNumber,
  matterOnboardingPayload,
  passcode: Number(passcode),
  homeHasBridgeLumo: 'BridgeLumoNotFound',
});

const itemOf = (serial: string) =>
  storedItem('local', `${REGISTRATION_INFO_PREFIX}${serial}`, asJson<RegistrationRecord>());

/** Carries the codes of a device from the step that read them to the steps that need them, also across a reload. */
@Injectable({ providedIn: 'root' })
export class RegistrationInfoStorageService {
  /** Removed records stay in memory until the flow ends, because the user can still go back to the steps that read them. */
  private readonly removed = new Map<string, RegistrationRecord>();

  save(record: RegistrationRecord): void {
    itemOf(record.serialNumber).set(record);
  }

  load(serial: string): RegistrationInformation | undefined {
    return this.read(serial) as RegistrationInformation | undefined;
  }

  loadMatter(serial: string): MatterRegistrationInformation | undefined {
    return this.read(serial) as MatterRegistrationInformation | undefined;
  }

  /** What proves that the user holds the device. */
  loadCode(serial: string): DeviceCode | undefined {
    const record = this.read(serial);
    return record && ('passcode' in record ? { passCode: record.passcode } : { authCode: record.authCode });
  }

  hasRegistrationInfo(serial: string): boolean {
    return !!this.load(serial);
  }

  /** Takes the codes out of the browser's storage, once the device is added. */
  remove(serial: string): void {
    const record = this.read(serial);
    if (record) this.removed.set(serial, record);
    itemOf(serial).remove();
  }

  /** For a device that is connected: going back to a step that commissions must not do so again. */
  forget(serial: string): void {
    itemOf(serial).remove();
    this.removed.delete(serial);
  }

  forgetRemoved(): void {
    this.removed.clear();
  }

  private read(serial: string): RegistrationRecord | undefined {
    return itemOf(serial).get() ?? this.removed.get(serial);
  }

  // Nothing uses what follows. It completes what is offered here.

  hasMatterRegistrationInfo(serial: string): boolean {
    return !!this.loadMatter(serial);
  }
}
