import { Component, DestroyRef, ElementRef, computed, effect, inject, input, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NamedRoom } from '../../core/schedules/schedule';
import { SmartScheduleFacade } from '../../core/schedules/smart-schedule.facade';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ChoiceListComponent } from '../../ui-kit/lists/choice-list.component';
import { BottomOverlayComponent } from '../../ui-kit/panel/bottom-overlay.component';

/** The content of the sheet that copies a room's schedule to other rooms. */
@Component({
  selector: 'app-smart-schedule-copy-schedule-to-room',
  imports: [ButtonComponent, ChoiceListComponent, SvgSymbolDirective],
  templateUrl: './copy-schedule-to-room.component.html',
  styleUrl: './copy-schedule-to-room.component.css',
})
export class CopyScheduleToRoomComponent {
  private readonly facade = inject(SmartScheduleFacade);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly sheet = inject(BottomOverlayComponent);
  protected readonly goTo = inject(GoToNavigator);

  readonly currentlySelectedRoom = input.required<NamedRoom>();
  readonly otherRooms = input.required<readonly NamedRoom[]>();

  /** In the order in which they were chosen. */
  protected readonly selectedRoomIds = signal<number[]>([]);
  protected readonly saveComplete = signal(false);
  protected readonly options = computed(() => this.otherRooms().map(({ id, name }) => ({ value: id, label: name })));
  protected readonly selectedRoomNames = computed(() =>
    this.selectedRoomIds()
      .map((chosen) => this.otherRooms().find(({ id }) => id === chosen)?.name)
      .join(', '),
  );
  private readonly success = viewChild<ElementRef<HTMLElement>>('success');

  constructor() {
    // The button that had the focus is gone.
    effect(() => this.success()?.nativeElement.focus());
  }

  protected toggle(roomId: number): void {
    this.selectedRoomIds.update((ids) => (ids.includes(roomId) ? ids.filter((id) => id !== roomId) : [...ids, roomId]));
  }

  protected copyScheduleToRooms(): void {
    if (this.sheet.isLoading()) return;
    this.sheet.isLoading.set(true);
    this.facade
      .copyScheduleToRooms(this.currentlySelectedRoom().id, this.selectedRoomIds())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((isCopied) => {
        this.saveComplete.set(isCopied);
        this.sheet.isLoading.set(false);
      });
  }
}
