/*
 * Shows the open window settings of the room named in the route, and sends changes of its switch
 * and its duration. What appears is the stored room with the unanswered changes laid over it, so
 * that the controls react at once. A change joins that list before its request starts and leaves
 * it when the request ends, whether it succeeded or failed.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { filter, finalize, firstValueFrom } from 'rxjs';
import { watchSubject } from '../../../core/http/watch-subject';
import { injectLeave } from '../../../host/navigation/leave';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../../ui-kit/lists/wheel-row.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { TimePickerV2Component } from '../../../ui-kit/pickers/time-picker-v2.component';
import { OwdRoomSettings } from './owd-api';
import { OwdChange, OwdSkillApiService } from './owd-skill-api.service';

@Component({
  selector: 'app-owd-room-details',
  imports: [
    ButtonComponent,
    ListComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
    TimePickerV2Component,
    SwitchRowComponent,
    WheelRowComponent,
  ],
  templateUrl: './owd-room-details.component.html',
})
export class OwdRoomDetailsComponent {
  private readonly paths = inject(NavigationHelper);
  /**
   * The route's params emit on subscription, as requireSync demands, so stored() can already be
   * read in the constructor.
   */
  private readonly params = toSignal(inject(ActivatedRoute).params, { requireSync: true });
  private readonly unanswered = signal<readonly OwdChange[]>([]);

  protected readonly owd = inject(OwdSkillApiService);
  protected readonly pageName = $localize`Open Window Detection`;
  protected readonly showList = injectLeave(() => this.paths.openWindowDetectionSettingsPath());
  protected readonly stored = computed(() => this.owd.getOwdRoomById(Number(this.params()['roomId'])));
  /** Switch and wheel show a change until it is answered, and then what is stored. */
  protected readonly shown = computed(() => {
    const room = this.stored();
    // Later changes win over earlier ones. A room with 900 seconds and the changes { enabled:
    // false } and { timeoutInSeconds: 600 } shows as off with 600 seconds.
    return room && this.unanswered().reduce<OwdRoomSettings>((all, change) => ({ ...all, ...change }), room);
  });

  constructor() {
    // Rooms that the list has loaded are used again; a page opened by its own address has none
    // yet.
    if (!this.stored()) this.owd.loadOwdRooms();
    // toObservable() needs the injection context, so the stream is made here and not inside the
    // callback.
    const hasLoaded$ = toObservable(this.owd.isLoading).pipe(filter((isLoading) => !isLoading));
    watchSubject(async () => {
      this.owd.loadOwdRooms();
      await firstValueFrom(hasLoaded$);
      return !!this.stored();
    });
  }

  protected updateRoomEnabled(room: OwdRoomSettings, enabled: boolean): void {
    this.update(room, { enabled }, false);
  }

  protected updateRoomTimeout(room: OwdRoomSettings, timeoutInSeconds: number): void {
    this.update(room, { timeoutInSeconds }, true);
  }

  protected formatDuration(seconds: number): string {
    // Rounding comes before the split, so the minutes cannot reach 60: 3590 seconds become 60
    // minutes, hence 1 hour and 0 minutes.
    const total = Math.round(seconds / 60);
    const [hours, minutes] = [Math.floor(total / 60), total % 60];
    const hoursWord = hours === 1 ? $localize`hour` : $localize`hours`;
    const minutesWord = minutes === 1 ? $localize`minute` : $localize`minutes`;
    return `${hours}\u00a0${hoursWord} ${minutes}\u00a0${minutesWord}`;
  }

  /** The change is not tied to this page, so it is still sent when the user leaves. */
  private update({ roomId }: OwdRoomSettings, change: OwdChange, delayed: boolean): void {
    // The object itself is the key: it is taken out by identity, so of two equal changes the other
    // one stays until it is answered.
    this.unanswered.update((changes) => [...changes, change]);
    this.owd
      .updateOwdRoomSettings(roomId, change, delayed)
      .pipe(finalize(() => this.unanswered.update((changes) => changes.filter((other) => other !== change))))
      .subscribe();
  }
}
