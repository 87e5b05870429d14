/*
 * Switches the pairing mode of a bridge and follows the device until it reports the new mode. A
 * click sends the request, and once that has gone through, the dialog opens if pairing was turned
 * on and polling starts. The button's label comes from the device input, so it changes only when
 * the parent passes in an updated device. One flag blocks further clicks from the request to the
 * end of polling.
 */
import { Component, DestroyRef, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, catchError, finalize, switchMap, take, tap } from 'rxjs';
import { poll } from '../../../base/poll';
import { reloadAfterFailure } from '../../../base/quietly';
import { whileBusy } from '../../../base/streams';
import { Device, DeviceType } from '../../../core/devices/device';
import { DeviceSettingsService } from '../../../core/devices/device-settings.service';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { PairingStartedDialogComponent } from './pairing-started-dialog.component';

/** A bridge that never confirms the change must not keep the button disabled. */
const MOST_POLLS = 60;

/** Lets a classic bridge look for new devices, or stop looking. */
@Component({
  selector: 'app-bridge-pairing',
  imports: [ButtonComponent, PairingStartedDialogComponent],
  template: `
    @if (label(); as label) {
      <button kivoButton type="button" [attr.aria-disabled]="disablePairingButtons() || null" (click)="toggle()">
        {{ label }}
      </button>
    }
    @if (displayPairingStartedDialog()) {
      <app-pairing-started-dialog (confirmed)="displayPairingStartedDialog.set(false)" />
    }
  `,
  styles: ':host { display: contents; }',
})
export class BridgePairingComponent {
  private readonly settings = inject(DeviceSettingsService);
  private readonly devices = inject(DeviceFacade);
  private readonly destroyRef = inject(DestroyRef);

  readonly device = input.required<Device>();

  protected readonly disablePairingButtons = signal(false);
  protected readonly displayPairingStartedDialog = signal(false);
  /**
   * Outside pairing mode the button offers to start it. In pairing mode only an `Nv71` can be
   * stopped by hand, and for other types the missing label removes the button.
   */
  protected readonly label = computed(() => {
    const { inPairingMode, deviceType } = this.device();
    if (!inPairingMode) return $localize`Activate pairing`;
    return deviceType === DeviceType.Nv71 ? $localize`Deactivate pairing` : undefined;
  });

  protected toggle(): void {
    // The button is marked with `aria-disabled`, which does not stop clicks, so they have to be
    // ignored here.
    if (this.disablePairingButtons()) return;
    const { serialNo, inPairingMode } = this.device();
    // Fixed before the request, since the device input can change while the stream runs.
    const turnsOn = !inPairingMode;
    this.disablePairingButtons.set(true);
    // The order matters: the dialog and the polling come after the request, so a refusal opens no
    // dialog. `catchError` ends the stream quietly, and `finalize` frees the button on completion,
    // on failure and when the component is destroyed.
    (turnsOn ? this.settings.activatePairing(serialNo) : this.settings.deactivatePairing(serialNo))
      .pipe(
        // Only the answer may have been lost.
        reloadAfterFailure(() => this.devices.loadDevice(serialNo)),
        whileBusy(this.devices.isUpdatingDeviceSettings$),
        tap(() => this.displayPairingStartedDialog.set(turnsOn)),
        switchMap(() => this.awaitMode(serialNo, turnsOn)),
        catchError(() => EMPTY),
        finalize(() => this.disablePairingButtons.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  /** The backend has accepted the mode, so the page shows it also while the bridge still reports the old one. */
  private awaitMode(serialNo: string, inPairingMode: boolean): Observable<Device> {
    // A missing `inPairingMode` counts as off.
    const isThere = (device: Device): boolean => !!device.inPairingMode === inPairingMode;
    const showMode = (): void => this.devices.pairingUpdated(serialNo, inPairingMode);
    // Loads the device every 1000 ms until the mode fits. Each answer with the old mode is
    // followed by `showMode`, which puts the accepted one back, and a failed load does the same.
    // `take` ends this after 60 answers, so after about a minute.
    return poll(() => this.devices.loadDevice(serialNo), { every: 1000, onError: 'stop', until: isThere }).pipe(
      tap({ next: (device) => isThere(device) || showMode(), error: showMode }),
      take(MOST_POLLS),
    );
  }
}
