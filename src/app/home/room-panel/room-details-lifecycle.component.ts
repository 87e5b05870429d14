import { Component, Injector, afterNextRender, inject, signal } from '@angular/core';
import { distinctUntilChanged, firstValueFrom, map, switchMap } from 'rxjs';
import { watchSubject } from '../../core/http/watch-subject';
import { RoomFacade } from '../../core/rooms/room.facade';
import { ZoneType } from '../../core/zones/zone';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { AcRoomDetailsComponent } from '../air-conditioning/ac-room-details.component';
import { RoomDetailsComponent } from './room-details.component';

/** Opens the panel of a room, as soon as the room is known, and follows the address to another room. */
@Component({
  selector: 'app-room-details-v2-lifecycle',
  imports: [AcRoomDetailsComponent, RoomDetailsComponent],
  template: `
    <ng-template>
      @if (zoneType() === 'AIR_CONDITIONING') {
        <app-ac-room-details />
      } @else if (zoneType()) {
        <app-room-details-v2 />
      }
    </ng-template>
  `,
})
export class RoomDetailsLifecycleComponent extends PanelLifecycleBase {
  private readonly rooms = inject(RoomFacade);
  private readonly ownInjector = inject(Injector);
  protected readonly zoneType = signal<ZoneType | undefined>(undefined);

  constructor() {
    super();
    // Without the room the panel closes.
    watchSubject(async () => {
      await firstValueFrom(this.rooms.loadAllRooms());
      return !this.isCloseTriggered;
    });
  }

  override ngAfterViewInit(): void {
    this.subscriptions['room'] = this.route.params
      .pipe(
        map(({ zoneId }) => Number(zoneId)),
        distinctUntilChanged(),
        switchMap((zoneId) =>
          this.rooms.getRoomEntityById(zoneId).pipe(
            map((entity) => entity?.room.type),
            distinctUntilChanged(),
          ),
        ),
      )
      .subscribe((type) => {
        // The room was deleted, perhaps while its panel was open.
        if (!type) return this.onPanelCollapseRequest();
        if (this.portalHost) return this.replaceContent(type);
        this.zoneType.set(type);
        this.openOnce();
      });
  }

  /** The panels share the slider's value, so the old one sends its change and goes before the new one is made. */
  private replaceContent(type: ZoneType): void {
    this.zoneType.set(undefined);
    afterNextRender(() => this.zoneType.set(type), { injector: this.ownInjector });
  }
}
