import { computed, inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { NEVER } from 'rxjs';
import { serverValue } from '../../../base/server-value';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { ClcAcDriverConfig } from '../../../core/zones/zone';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { injectLeave } from '../../../host/navigation/leave';
import { editForm } from '../../../ui-kit/pages/edit-form';
import { CurrentRoom } from '../room/current-room.service';

/** For a control that has no acceptance range yet. */
export const DEFAULT_HYSTERESIS = 0.5;

export function minutesText(seconds: number | null | undefined): string {
  return seconds ? $localize`${Math.round(seconds / 60)} min` : $localize`:minimum time|:Not set`;
}

/**
 * A page that edits one of the two values of thermostat mode. The backend always takes both. `propose` gives the value that
 * the page starts with, which may not be stored yet.
 */
export function thermostatConfig(field: keyof ClcAcDriverConfig, propose: (stored?: number) => number) {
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
  const isSaved = signal(false);
  const form = editForm({
    control: new FormControl(propose(stored()[field]), { nonNullable: true }),
    source$: NEVER,
    // What the page starts with may not be stored yet. Once saved, a value may come back rounded.
    same: (value, saved) => value === (isSaved() ? saved : stored()[field]),
    save: async (value) => {
      isSaved.set(await config.change((values) => ({ ...values, [field]: value })));
      return isSaved();
    },
    saved: leave,
  });
  return { ...form, goBack: () => form.busy() || leave() };
}
