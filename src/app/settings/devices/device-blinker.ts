import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, finalize, switchMap, timer } from 'rxjs';
import { DeviceSettingsService } from '../../core/devices/device-settings.service';

const BLINK_MS = 5000;

export interface DeviceBlinker {
  /** False when the device blinks already, or has just been asked to. */
  blink(serialNo: string): boolean;
  /** Reads a signal. */
  blinking(serialNo: string): boolean;
}

/** Lets devices blink their display, so that the user can tell them apart. It ends with its component. */
export function deviceBlinker(): DeviceBlinker {
  const settings = inject(DeviceSettingsService);
  const owner = inject(DestroyRef);
  const states = signal<Partial<Record<string, 'asked' | 'blinking'>>>({});
  const set = (serialNo: string, state?: 'asked' | 'blinking') =>
    states.update((all) => ({ ...all, [serialNo]: state }));

  return {
    blinking: (serialNo) => states()[serialNo] === 'blinking',
    blink(serialNo) {
      if (states()[serialNo]) return false;
      set(serialNo, 'asked');
      settings
        .identify(serialNo)
        .pipe(
          switchMap(() => {
            set(serialNo, 'blinking');
            return timer(BLINK_MS);
          }),
          catchError(() => EMPTY),
          finalize(() => set(serialNo)),
          takeUntilDestroyed(owner),
        )
        .subscribe();
      return true;
    },
  };
}
