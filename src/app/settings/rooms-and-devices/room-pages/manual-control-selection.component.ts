/*
 * Lets the user pick how a manual change made on a device ends, and saves that choice for the
 * current room. The page starts from the termination stored in the room's setting and keeps the
 * edited type and duration in its own signals. Hours, minutes and the duration text are derived
 * from one number of seconds. Saving sends the edited values through the facade and leaves the
 * page once the facade reports success.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { padTwoDigits } from '../../../base/time/day-time-helpers';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { TerminationType } from '../../../core/zones/zone';
import { injectLeave } from '../../../host/navigation/leave';
import type { SymbolName } from '../../../ui-kit/icons/symbol-names';
import { Choice, ChoiceListComponent } from '../../../ui-kit/lists/choice-list.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { TimePickerV2Component } from '../../../ui-kit/pickers/time-picker-v2.component';
import { CurrentRoom } from '../room/current-room.service';
import { TERMINATION_LABELS } from '../room/termination-labels';

/**
 * Fifteen minutes, shown as 0:15. It applies where the stored termination has no duration, as with
 * any type but a timer.
 */
const DEFAULT_TIMER_SECONDS = 900;

const DESCRIPTIONS: Record<TerminationType, string> = {
  KIVO_MODE: $localize`A change on the device lasts until the next time block starts, everyone leaves or someone comes home.`,
  NEXT_TIME_BLOCK: $localize`A change on the device lasts until the next time block of the schedule starts.`,
  TIMER: $localize`A change on the device lasts until the timer runs out. Then the schedule resumes.`,
  MANUAL: $localize`A change on the device lasts until you resume the schedule.`,
};

const choice = (value: TerminationType, icon: SymbolName): Choice<TerminationType> => ({
  value,
  icon,
  label: TERMINATION_LABELS[value],
});

/** How long manual control lasts that is started on one of the room's devices. */
@Component({
  selector: 'app-manual-control-selection',
  imports: [ChoiceListComponent, SettingsPageComponent, TimePickerV2Component],
  templateUrl: './manual-control-selection.component.html',
})
export class ManualControlSelectionComponent {
  private readonly facade = inject(RoomsAndDevicesFacade);
  private readonly room = inject(CurrentRoom);
  private readonly leave = injectLeave();
  private readonly isLumo = toSignal(inject(IS_LINE_LUMO));
  /**
   * Read once, when the page is created, so a later refresh of the room's setting does not
   * overwrite what the user has chosen. If the setting is still null then, no type is preselected.
   */
  private readonly stored = this.room.setting()?.deviceManualControlTermination;

  protected readonly title = $localize`Manual Control on kivo⁠° device`;
  protected readonly descriptions = DESCRIPTIONS;
  protected readonly isUpdating = toSignal(this.facade.isUpdating$);
  /**
   * Until the home's line is known, isLumo() is undefined and the first option is KIVO_MODE.
   */
  protected readonly options = computed(() => [
    this.isLumo() ? choice('NEXT_TIME_BLOCK', 'schedule-outline') : choice('KIVO_MODE', 'automatic'),
    choice('TIMER', 'timer'),
    choice('MANUAL', 'infinity-small'),
  ]);
  protected readonly type = signal(this.stored?.type);
  protected readonly terminationTimeInSeconds = signal(this.stored?.durationInSeconds ?? DEFAULT_TIMER_SECONDS);
  protected readonly hours = computed(() => Math.floor(this.terminationTimeInSeconds() / 3600));
  /**
   * The remainder drops full hours: 5400 seconds are 90 minutes, so 1 hour and 30 minutes, shown
   * as 1:30.
   */
  protected readonly minutes = computed(() => Math.floor(this.terminationTimeInSeconds() / 60) % 60);
  protected readonly durationText = computed(() => `${this.hours()}:${padTwoDigits(this.minutes())}`);

  protected updateDeviceManualControlTermination(): void {
    const type = this.type();
    if (!type || this.isUpdating()) return;
    // A duration goes along only with TIMER, even if the signal still holds one from before the
    // user switched to another type.
    const termination = type === 'TIMER' ? { type, durationInSeconds: this.terminationTimeInSeconds() } : { type };
    this.facade
      .updateDeviceManualControlTermination(this.room.id(), termination)
      .subscribe((isSaved) => isSaved && this.leave());
  }
}
