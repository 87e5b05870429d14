import { Injectable, Signal, computed, effect, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { distinctUntilChanged, map } from 'rxjs';
import { Room } from '../../core/rooms/room';
import { RoomChange, RoomChanges } from '../../core/rooms/room-changes.service';
import { RoomFacade } from '../../core/rooms/room.facade';
import { OverlayTermination, ZoneSetting } from '../../core/zones/zone';
import { OverlayTerminationService } from '../manual-control/overlay-termination.service';
import { TerminationCountdown, chosenTermination, countdownInput } from '../manual-control/termination-time.service';
import { ControlDraft } from './control-draft';
import { hasTemperature, isSettingChange, roomAfter, terminationOf, withSliderValue } from './overlay-draft';
import { boundariesOf } from './temperature-input.service';

/** The draft of the room that the address names. `R` is the room as its panel reads it: air conditioning adds to it. */
@Injectable()
export class RoomDraft<R extends Room = Room> extends ControlDraft<R, RoomChange> {
  private readonly rooms = inject(RoomFacade);
  private readonly terminations = inject(OverlayTerminationService);
  protected readonly quietMs: number = 1500;

  readonly roomId = Number(inject(ActivatedRoute).snapshot.paramMap.get('zoneId'));
  private readonly changes = inject(RoomChanges);
  readonly change = this.changes.of(this.roomId);
  protected readonly room$ = this.rooms.getRoomEntityById(this.roomId).pipe(
    map((entity) => entity?.room),
    distinctUntilChanged(),
  );
  readonly storedRoom = toSignal(this.room$);
  readonly stored = this.storedRoom as Signal<R | undefined>;
  /** What a change sets. */
  readonly savedState = computed(() => {
    const room = this.storedRoom();
    const termination = room?.overlay?.termination;
    return room && [room.setting, termination?.typeSkillBasedApp, termination?.projectedExpiry, !!room.openWindow];
  });
  /** A request is on its way. What only waits can still be overruled by every button. */
  readonly isLoading = computed(() => !!this.change.sent());

  /** How manual control ends in a room that has followed its schedule so far. */
  private readonly defaultTermination = signal<OverlayTermination>({
    typeSkillBasedApp: 'TIMER',
    durationInSeconds: 3600,
  });

  constructor() {
    super();
    effect(() => {
      const room = this.record();
      if (room) untracked(() => void this.readDefaultTermination(room));
    });
  }

  load(): void {
    this.rooms.loadRoom(this.roomId);
  }

  resumeSchedule(): void {
    this.change.sendNow({});
  }

  setOpenWindow(openWindow: boolean): void {
    this.changes.setOpenWindow(this.roomId, openWindow);
  }

  /** Sends what is on screen: a temperature that was just set goes along. */
  endWith(chosen: TerminationCountdown): void {
    const room = this.record();
    if (!room) return;
    const termination = chosenTermination(chosen);
    this.change.sendNow({ overlay: { setting: this.settingOf(room), termination } });
    void this.terminations.storeOverlayTermination(this.roomId, termination);
  }

  /** Asks for manual control after a quiet moment, unless the room does that already. */
  protected ask(setting: ZoneSetting): void {
    const room = this.record();
    const stored = this.stored();
    if (!room || !stored) return;
    if (this.change.isSettled() && !this.isChange(stored.setting, setting)) return this.change.drop();
    const overlay = { setting, termination: terminationOf(room, this.defaultTermination()) };
    this.change.sendLater({ overlay }, this.quietMs);
  }

  protected isChange(before: ZoneSetting, after: ZoneSetting): boolean {
    return isSettingChange(before, after);
  }

  protected askForSlider(): void {
    const room = this.record();
    if (room) this.ask(this.settingOf(this.withSlider(room)));
  }

  /** The setting as it may be sent: hot water that only switches on and off takes no temperature. */
  protected settingOf(room: R): ZoneSetting {
    const setting = { ...room.setting };
    if (!hasTemperature(room)) delete setting.temperature;
    return setting;
  }

  /** Moving the slider ends the room's boost. */
  protected withSlider(room: R): R {
    const value = this.slider.getCurrentTemperatureObject();
    if (!value) return room;
    const setting = withSliderValue({ ...room.setting, isBoost: false }, value, this.slider.getOffValue());
    return { ...room, setting };
  }

  protected after(room: R, change: RoomChange): R {
    return roomAfter(room, change);
  }

  protected setUp(room: R): void {
    this.setUpSlider(room);
    this.countdown.init(countdownInput(room));
  }

  protected setUpSlider({ setting, temperatureScale }: R): void {
    const isOff = setting.power === 'OFF';
    if (!temperatureScale) return this.slider.setupTemperatureValuesForHotWater(isOff);
    const boundaries = boundariesOf(temperatureScale);
    const value = setting.temperature?.value ?? boundaries.min;
    this.slider.setupTemperatureValuesForHeating(boundaries, isOff, value);
  }

  private async readDefaultTermination({ nextTimeBlock }: R): Promise<void> {
    this.defaultTermination.set(await this.terminations.getDefaultTermination(this.roomId, nextTimeBlock));
  }
}
