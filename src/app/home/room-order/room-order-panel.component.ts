import { LiveAnnouncer } from '@angular/cdk/a11y';
import {
  CdkDrag,
  CdkDragDrop,
  CdkDragHandle,
  CdkDragSortEvent,
  CdkDropList,
  moveItemInArray,
} from '@angular/cdk/drag-drop';
import { CdkScrollable } from '@angular/cdk/scrolling';
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, debounceTime } from 'rxjs';
import { RoomFacade } from '../../core/rooms/room.facade';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListItemDragHandleComponent } from '../../ui-kit/lists/list-item-drag-handle.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { PageContentComponent } from '../../ui-kit/pages/page-content.component';
import { PanelBaseDirective } from '../../ui-kit/panel/panel-base.directive';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';

const ANNOUNCE_DELAY = 300;

/** The rooms in the order of their tiles, to be dragged into another one. */
@Component({
  selector: 'app-room-order-panel',
  imports: [
    CdkDrag,
    CdkDragHandle,
    CdkDropList,
    CdkScrollable,
    ListComponent,
    ListItemComponent,
    ListItemDragHandleComponent,
    PageContentComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './room-order-panel.component.html',
  styleUrl: './room-order-panel.component.css',
})
export class RoomOrderPanelComponent extends PanelBaseDirective {
  private readonly rooms = inject(RoomFacade);
  private readonly announcer = inject(LiveAnnouncer);
  private readonly destroyRef = inject(DestroyRef);
  private readonly newRows = new Subject<number>();
  private originalRoomOrder: readonly number[] = [];

  protected readonly roomOrderTitle = $localize`Reorder Rooms`;
  override panelTitle = this.roomOrderTitle;
  protected readonly roomList = signal<readonly { id: number; name: string }[]>([]);
  protected readonly hasNoRooms = signal(false);
  protected readonly isLoading = signal(false);
  /** The order of a drop that is still gliding into place. It counts when the user confirms meanwhile. */
  protected isSettling = false;
  private isConfirmed = false;
  /** Perhaps only the answer was lost, so from then on every order counts as a new one. */
  private hasFailed = false;

  constructor() {
    super();
    this.rooms.rooms$.pipe(takeUntilDestroyed()).subscribe((rooms) => {
      // Rooms that come or go elsewhere do so here, too. The others stay where the user has dragged them.
      const places = this.hasRoomOrderChanged() ? this.roomList().map(({ id }) => id) : [];
      const placeOf = ({ id }: { id: number }) => (places.includes(id) ? places.indexOf(id) : places.length);
      const list = rooms.map(({ id, name }) => ({ id, name })).sort((a, b) => placeOf(a) - placeOf(b));
      this.roomList.set(list);
      this.originalRoomOrder = rooms.map(({ id }) => id);
      this.hasNoRooms.set(!rooms.length);
    });
    this.newRows.pipe(debounceTime(ANNOUNCE_DELAY), takeUntilDestroyed()).subscribe((row) => {
      void this.announcer.announce($localize`Move to row ${row}:row: of ${this.roomList().length}:rows:`);
    });
    this.destroyRef.onDestroy(() => this.announcer.clear());
  }

  protected onRoomSorted({ currentIndex }: Pick<CdkDragSortEvent, 'currentIndex'>): void {
    this.newRows.next(currentIndex + 1);
  }

  protected onRoomDropped({
    previousIndex,
    currentIndex,
  }: Pick<CdkDragDrop<unknown>, 'previousIndex' | 'currentIndex'>): void {
    this.roomList.update((rooms) => {
      const reordered = [...rooms];
      moveItemInArray(reordered, previousIndex, currentIndex);
      return reordered;
    });
    this.isSettling = false;
    if (this.isConfirmed) this.confirmClicked();
  }

  protected handleLabel(name: string): string {
    return $localize`Reorder ${name}:room:. Hold, then drag, or use the arrow keys`;
  }

  /** By keyboard. */
  protected moveRoom(roomId: number, places: number): void {
    // Keys may come faster than the page is drawn, so its own count may be old.
    const previousIndex = this.roomList().findIndex(({ id }) => id === roomId);
    const currentIndex = previousIndex + places;
    if (this.isLoading() || !this.roomList()[currentIndex]) return;
    this.onRoomDropped({ previousIndex, currentIndex });
    this.onRoomSorted({ currentIndex });
  }

  protected confirmClicked(): void {
    if (this.isLoading()) return;
    this.isConfirmed = this.isSettling;
    if (this.isSettling) return;
    if (!this.hasRoomOrderChanged()) return this.closeClicked();
    this.isLoading.set(true);
    this.rooms
      .updateRoomOrder(this.roomList().map(({ id }) => ({ id })))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((isSaved) => {
        // A saved order stays busy while its panel closes.
        if (isSaved) return this.closeClicked();
        this.hasFailed = true;
        this.isLoading.set(false);
      });
  }

  private hasRoomOrderChanged(): boolean {
    return this.hasFailed || this.roomList().some(({ id }, index) => id !== this.originalRoomOrder[index]);
  }
}
