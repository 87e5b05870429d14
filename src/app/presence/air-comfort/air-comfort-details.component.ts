import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { injectRenewalTimes } from '../../base/time/renewal-times';
import { AirComfortFacade } from '../../core/air-comfort/air-comfort.facade';
import { quietly } from '../../base/quietly';
import { RoomFacade } from '../../core/rooms/room.facade';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelStateService } from '../../ui-kit/panel/panel-state.service';
import { AirFreshnessHouseComponent } from './air-freshness-house.component';
import { AirFreshnessComponent } from './air-freshness.component';
import { RoomComfortOtherComponent } from './room-comfort-other.component';
import { RoomComfortComponent } from './room-comfort.component';

/** How fresh the air of the home is, and how each room feels. */
@Component({
  selector: 'app-air-comfort-details',
  imports: [
    AirFreshnessComponent,
    AirFreshnessHouseComponent,
    RoomComfortComponent,
    RoomComfortOtherComponent,
    SettingsPageComponent,
    SkeletonBoneComponent,
  ],
  templateUrl: './air-comfort-details.component.html',
  styleUrl: './air-comfort-details.component.css',
})
export class AirComfortDetailsComponent {
  private readonly facade = inject(AirComfortFacade);
  private readonly roomFacade = inject(RoomFacade);
  protected readonly panelState = inject(PanelStateService);

  private readonly rooms = toSignal(this.roomFacade.rooms$);
  private readonly haveRoomsFailed = toSignal(this.roomFacade.hasLoadFailed$, { requireSync: true });
  private readonly indoor = toSignal(this.facade.airComfortIndoor$);
  private readonly messages = toSignal(this.facade.roomMessages$);
  protected readonly title = $localize`Air Comfort`;
  protected readonly isLoading = toSignal(this.facade.isLoading$, { requireSync: true });
  protected readonly hasFailed = computed(() => this.haveRoomsFailed() || (!this.indoor() && !this.isLoading()));
  protected readonly freshness = toSignal(this.facade.freshness$, { requireSync: true });
  protected readonly level = computed(() => this.freshness()?.level ?? 'UNKNOWN');

  /** The backend leaves out the rooms whose measuring device does not support air comfort. */
  protected readonly report = computed(() => {
    const [rooms, indoor] = [this.rooms(), this.indoor()];
    if (!rooms || !indoor) return undefined;
    const all = rooms
      .filter(({ type }) => type !== 'HOT_WATER')
      .map((room) => ({
        room,
        comfort: indoor.rooms?.find(({ roomId }) => roomId === room.id),
        message: this.messages()?.find(({ roomId }) => roomId === room.id),
      }));
    return {
      cards: all.filter(({ comfort }) => comfort),
      otherNames: all.filter(({ comfort }) => !comfort).map(({ room }) => room.name),
    };
  });

  constructor() {
    panelTitle(() => this.title);
    this.facade.loadAirComfort();
    injectRenewalTimes()
      .pipe(takeUntilDestroyed())
      .subscribe(() => quietly(() => this.facade.loadAirComfort()));
  }

  protected loadAgain(): void {
    if (!this.rooms()) this.roomFacade.loadAllRooms();
    this.facade.loadAirComfort();
  }
}
