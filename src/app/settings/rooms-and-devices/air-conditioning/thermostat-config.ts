import { computed, inject } from '@angular/core';
import { serverValue } from '../../../base/server-value';
import { ErrorModalService } from '../../../core/http/error-modal.service';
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
  const errorModal = inject(ErrorModalService);
  const stored = computed((): Partial<ClcAcDriverConfig> => {
    const driver = room.zoneSettings()?.zoneControl?.driver;
    return { hysteresis: driver?.hysteresis?.value, minOnOffTimeInSeconds: driver?.minOnOffTimeInSeconds };
  });
  const config = serverValue(
    stored,
    ({ hysteresis = DEFAULT_HYSTERESIS, minOnOffTimeInSeconds }) =>
      zones.updateClcAcDriverConfig(room.id(), { hysteresis, minOnOffTimeInSeconds }),
    { reload: () => zones.loadZoneControl(room.id()).pipe(errorModal.httpErrorModal()), readFirst: true },
  );

  let hasFailed = false;

  return {
    stored,
    isSaving: config.busy,
    /**
     * An unchanged value sends nothing, unless the user has just been told that it could not be saved: only the answer may
     * have been lost. A success leaves the page.
     */
    async save(field: keyof ClcAcDriverConfig, value: number): Promise<void> {
      if (config.busy() || (value === stored()[field] && !hasFailed)) return;
      hasFailed = !(await config.change((values) => ({ ...values, [field]: value })));
      if (!hasFailed) leave();
    },
    goBack(): void {
      if (!config.busy()) leave();
    },
  };
}
