/*
 * Collects the onboarding's answers in order and then saves them or skips the setup. The list of
 * answers is the only record of progress: the step, the setup to be sent and the chosen room are
 * all computed from it. The room's id has to be set through init before anything is saved or
 * skipped. Both endings share one path, which marks the room as completed and puts the details
 * page in place of the onboarding.
 */
import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Observable } from 'rxjs';
import { RoomFacade } from '../../core/rooms/room.facade';
import { SmartScheduleSetup } from '../../core/schedules/schedule';
import { SmartScheduleFacade } from '../../core/schedules/smart-schedule.facade';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ROOM_TYPES } from './onboarding-options';

/** The answers of one room's onboarding. Its panel provides it, so no answer outlives the panel. */
@Injectable()
export class SmartScheduleOnboardingService {
  private readonly facade = inject(SmartScheduleFacade);
  private readonly rooms = inject(RoomFacade);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly destroyRef = inject(DestroyRef);
  /** One answer for each step that is done. */
  private readonly answers = signal<readonly string[]>([]);
  /**
   * Keeps the service busy while the details page is being opened, so that no answer, step back or
   * second save gets in between.
   */
  private readonly isFinishing = signal(false);
  /**
   * With requireSync the signal is a plain boolean from the start, but toSignal throws if the
   * facade's stream does not emit at once on subscription.
   */
  private readonly isUpdating = toSignal(this.facade.isUpdating$, { requireSync: true });
  private zoneId = 0;

  readonly step = computed(() => this.answers().length);
  /**
   * Answers are taken by position, so the order of the steps must match this line. Those not yet
   * given are empty strings.
   */
  readonly smartScheduleSetup = computed((): SmartScheduleSetup => {
    const [roomType = '', weekDayType = '', howToHeatOnWorkDays = ''] = this.answers();
    return { roomType, weekDayType, howToHeatOnWorkDays };
  });
  readonly selectedRoomConfig = computed(() => ROOM_TYPES.find(({ type }) => type === this.answers()[0]));
  readonly showInfoTip = signal(true);
  readonly isBusy = computed(() => this.isUpdating() || this.isFinishing());

  /**
   * Starts over for the given room. It reads no signal, so the effect that calls it runs again
   * only for another zoneId.
   */
  init(zoneId: number): void {
    this.zoneId = zoneId;
    this.goTo([]);
  }

  selectRoom(type: string): void {
    this.answer(0, type);
  }

  selectWeekSchedule(value: string): void {
    this.answer(1, value);
  }

  selectDaySchedule(value: string): void {
    this.answer(2, value);
  }

  /**
   * At the first question there is nothing to cut off, and the list stays empty.
   */
  back(): void {
    if (!this.isBusy()) this.goTo(this.answers().slice(0, -1));
  }

  saveSmartScheduleSetup(): void {
    if (!this.isBusy()) this.finish(this.facade.saveSmartScheduleSetup(this.zoneId, this.smartScheduleSetup()));
  }

  skip(): void {
    if (!this.isBusy()) this.finish(this.facade.skipSmartScheduleSetup(this.zoneId));
  }

  /** A second tap that comes before the next question is drawn must not answer that one. */
  private answer(step: number, value: string): void {
    // Two quick taps on a room both ask for step 0; the second finds step 1 and is dropped.
    if (!this.isBusy() && step === this.step()) this.goTo([...this.answers(), value]);
  }

  /**
   * Each change of step brings back a tip that was closed.
   */
  private goTo(answers: readonly string[]): void {
    this.answers.set(answers);
    this.showInfoTip.set(true);
  }

  /** The room is marked first, also when the panel has gone: else the guard would lead to the onboarding again. */
  private finish(result$: Observable<boolean>): void {
    // Taken now, because init may set another room before the result arrives, and the mark belongs
    // to the room that was saved.
    const { zoneId } = this;
    result$.subscribe((isDone) => isDone && this.rooms.setSmartScheduleSetupCompleted(zoneId));
    result$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((isDone) => {
      if (!isDone) return;
      // Must be set before the navigation: the panel's canDeactivate lets a busy onboarding go,
      // whatever its step.
      this.isFinishing.set(true);
      void this.stackRouter
        .replaceRouteIfActive([this.paths.relativePath('../details')], { replaceUrl: true })
        .finally(() => this.isFinishing.set(false));
    });
  }
}
