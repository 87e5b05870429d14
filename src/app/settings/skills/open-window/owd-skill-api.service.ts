/*
 * Holds the stored open window settings, and passes reads and writes to one of two
 * implementations. A change goes through serverValue, whose save() call sends the rooms that
 * differ and then stores the new list. Reads and writes share one queue, and a count of running
 * calls gives the loading state.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { Observable, defer, finalize, forkJoin, of, race, switchMap, take, tap, timer } from 'rxjs';
import { pageGoes$ } from '../../../base/page-hide';
import { serverValue } from '../../../base/server-value';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { WriteQueue } from '../../../core/queues/write-queue';
import { LineSwitch } from '../../../core/home/line-switch';
import { ClassicOwdApiService, LumoOwdApiService, OwdApi, OwdRoomSettings } from './owd-api';

export type OwdChange = Partial<Pick<OwdRoomSettings, 'enabled' | 'timeoutInSeconds'>>;

const WHEEL_DELAY_MS = 500;

/** The stored settings of all rooms, shared by the list and the page of a room. */
@Injectable()
export class OwdSkillApiService extends LineSwitch<OwdApi> {
  private readonly queue = new WriteQueue();
  private readonly errorModal = inject(ErrorModalService);
  private readonly runningCalls = signal(0);

  /** Nothing until the first load has been answered. */
  readonly owdRooms = signal<OwdRoomSettings[] | undefined>(undefined);
  /** A room's record goes back whole. */
  private readonly saved = serverValue(this.owdRooms, (rooms) => this.save(rooms), {
    reload: () => this.readStoredRooms().pipe(this.errorModal.httpErrorModal()),
    readFirst: true,
  });
  readonly isLoading = computed(() => this.runningCalls() > 0);
  readonly loadFailed = signal(false);

  constructor() {
    super('OwdSkillApiService', LumoOwdApiService, ClassicOwdApiService);
  }

  loadOwdRooms(): void {
    this.loadFailed.set(false);
    this.counted(this.readStoredRooms()).subscribe({ error: () => this.loadFailed.set(true) });
  }

  getOwdRoomById(roomId: number): OwdRoomSettings | undefined {
    return this.owdRooms()?.find((room) => room.roomId === roomId);
  }

  /** Tells whether the change was saved. It is made whether or not anybody listens to the end. */
  updateOwdRoomSettings(roomId: number, change: OwdChange, delayed = false): Observable<boolean> {
    // A delayed change waits half a second or for pageGoes$, whichever comes first, so putting the
    // page away does not hold it back.
    const due$: Observable<unknown> = delayed ? race(timer(WHEEL_DELAY_MS), pageGoes$) : of(null);
    // Other rooms must stay the same objects, because save() tells a changed room by its identity.
    const withChange = (room: OwdRoomSettings) => (room.roomId === roomId ? { ...room, ...change } : room);
    // The wait is counted as well, so isLoading() is true before a delayed change is sent.
    return this.counted(
      due$.pipe(
        take(1),
        switchMap(() => this.saved.change((rooms) => rooms?.map(withChange))),
      ),
    );
  }

  private save(rooms: OwdRoomSettings[] = []): Observable<unknown> {
    // With three rooms and a change to one, only that one is a new object, so one request goes
    // out.
    const changed = rooms.filter((room) => !this.owdRooms()?.includes(room));
    return this.queue
      .replace(forkJoin(changed.map((room) => this.api.updateOwdRoom(room.roomId, room))))
      .pipe(tap(() => this.owdRooms.set(rooms)));
  }

  private readStoredRooms(): Observable<unknown> {
    return this.queue.readForPage(this.ask((api) => api.loadOwdRooms())).pipe(tap((rooms) => this.owdRooms.set(rooms)));
  }

  private counted<T>(call$: Observable<T>): Observable<T> {
    // defer() counts at the subscription and not when the call is built. finalize() takes the
    // count back on success, failure and unsubscription alike; a missed step would leave
    // isLoading() true.
    return defer(() => {
      this.runningCalls.update((count) => count + 1);
      return call$.pipe(finalize(() => this.runningCalls.update((count) => count - 1)));
    });
  }
}
