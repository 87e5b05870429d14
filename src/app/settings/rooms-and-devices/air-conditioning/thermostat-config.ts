import { computed, inject, signal } from '@angular/core';
import { finalize } from 'rxjs';
import { ClcAcDriverConfig } from '../../../core/zones/zone';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { injectLeave } from '../../../host/navigation/leave';
import { CurrentRoom } from '../room/current-room.service';

/** For a control that has no acceptance range yet. */
export const DEFAULT_HYSTERESIS = 0.5;

export function minutesText(seconds: number | null | undefined): string {
  return seconds ? $localize`${Math.round(seconds / 60)} min` : $localize`:minimum time|:Not set`;
}

/** The two values of thermostat mode, for a page that edits one of them. The backend always takes both. */
export function thermostatConfig() {
  const zones = inject(ZoneFacade);
  const room = inject(CurrentRoom);
  const leave = injectLeave();
  const isSaving = signal(false);
  const stored = computed((): Partial<ClcAcDriverConfig> => {
    const driver = room.zoneSettings()?.zoneControl?.driver;
    return { hysteresis: driver?.hysteresis?.value, minOnOffTimeInSeconds: driver?.minOnOffTimeInSeconds };
  });

  return {
    stored,
    isSaving: isSaving.asReadonly(),
    /** An unchanged value sends nothing. A success leaves the page. */
    save(field: keyof ClcAcDriverConfig, value: number): void {
      if (isSaving() || value === stored()[field]) return;
      isSaving.set(true);
      const config = { ...stored(), hysteresis: stored().hysteresis ?? DEFAULT_HYSTERESIS, [field]: value };
      zones
        .updateClcAcDriverConfig(room.id(), config)
        .pipe(finalize(() => isSaving.set(false)))
        .subscribe({ next: leave, error: () => undefined });
    },
    goBack(): void {
      if (!isSaving()) leave();
    },
  };
}
