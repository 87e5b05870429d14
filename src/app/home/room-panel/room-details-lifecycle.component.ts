import { AfterViewInit, Component, TemplateRef, inject, signal, viewChild } from '@angular/core';
import { map, switchMap, take } from 'rxjs';
import { RoomFacade } from '../../core/rooms/room.facade';
import { ZoneType } from '../../core/zones/zone';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { AcRoomDetailsComponent } from '../air-conditioning/ac-room-details.component';
import { RoomDetailsComponent } from './room-details.component';

/** Opens the panel of a room, as soon as the room is known. */
@Component({
  selector: 'app-room-details-v2-lifecycle',
  imports: [AcRoomDetailsComponent, RoomDetailsComponent],
  template: `
    <ng-template #overlayTemplate>
      @if (zoneType() === 'AIR_CONDITIONING') {
        <app-ac-room-details />
      } @else if (zoneType()) {
        <app-room-details-v2 />
      }
    </ng-template>
  `,
})
export class RoomDetailsLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly rooms = inject(RoomFacade);
  private readonly overlayTemplate = viewChild.required<TemplateRef<unknown>>('overlayTemplate');
  protected readonly zoneType = signal<ZoneType | undefined>(undefined);

  ngAfterViewInit(): void {
    this.subscriptions['room'] = this.route.params
      .pipe(
        map(({ zoneId }) => Number(zoneId)),
        switchMap((zoneId) => this.rooms.getRoomById(zoneId)),
        take(1),
      )
      .subscribe(({ type }) => {
        this.zoneType.set(type);
        this.openOnce(this.overlayTemplate(), 'query');
      });
  }
}
