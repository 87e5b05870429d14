/*
 * Gathers what the template of the home screen shows and does. Streams of the home and room
 * facades become signals, the entries of the features become slots for notices, tiles and extras,
 * and the toolbar is a slot of its own. The background jobs run in HomeStartService, which is
 * provided here and so lives and ends with this component. Once the rooms are there, a host that
 * supports it is told that the widgets can be opened.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { filter, firstValueFrom, take } from 'rxjs';
import { hasRoomsOrHeatPump } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { HomeExtra, HomeSlotEntry, NOTICE_ORDER, TILE_ORDER } from '../../core/home-slots/home-slots';
import { afterRoomTiles } from '../../core/rooms/after-room-tiles';
import { RoomFacade } from '../../core/rooms/room.facade';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { opensPanel } from '../../host/navigation/opens-panel';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { WidgetComponent } from '../../ui-kit/buttons/widget.component';
import { SingleViewComponent } from '../../ui-kit/panel/single-view.component';
import { StatusBarBackdropComponent } from '../../ui-kit/panel/status-bar-backdrop.component';
import { PlaceholderTileComponent } from '../../ui-kit/tiles/placeholder-tile.component';
import { AcTileComponent } from '../room-tiles/ac-tile.component';
import { PlaceholderToolbarComponent } from '../quick-actions/placeholder-toolbar.component';
import { HeatingTileComponent } from '../room-tiles/heating-tile.component';
import { HotWaterTileComponent } from '../room-tiles/hot-water-tile.component';
import { BannerPriorityListComponent } from './banner-priority-list.component';
import { BannerPriorityListService } from './banner-priority-list.service';
import { GlidingHeightComponent } from './gliding-height.component';
import { HomeDevicesService } from './home-devices.service';
import { HomePathService } from './home-path.service';
import { HomeSlotComponent } from './home-slot.component';
import { HomeStartService } from './home-start.service';
import { createSlots, createSteadySlots } from './slots';
import { TileGridDirective } from './tile-grid.directive';

/** The home tab: a tile for each room, then those of the features. Panels open above it, and it stays alive below. */
@Component({
  selector: 'app-home',
  imports: [
    AcTileComponent,
    BannerPriorityListComponent,
    ButtonComponent,
    GlidingHeightComponent,
    HeatingTileComponent,
    HomeSlotComponent,
    HotWaterTileComponent,
    PlaceholderTileComponent,
    PlaceholderToolbarComponent,
    RouterOutlet,
    SingleViewComponent,
    StatusBarBackdropComponent,
    TileGridDirective,
    WidgetComponent,
  ],
  templateUrl: './home.component.html',
  styleUrls: ['./home-page.css', './home.component.css', './tile-grid.css'],
  providers: [HomeDevicesService, HomePathService, HomeStartService],
})
export class HomeComponent {
  private readonly paths = inject(NavigationHelper);
  protected readonly expandRoom = opensPanel(this.paths.homeZonePath);
  protected readonly expandRoomOrder = opensPanel(this.paths.roomOrderPath);

  private readonly homes = inject(HomeFacade);
  protected readonly home = toSignal(this.homes.home$);
  protected readonly hasNoHome = toSignal(this.homes.hasHomeLoadFailed$, { initialValue: false });
  private readonly roomFacade = inject(RoomFacade);
  protected readonly rooms = toSignal(this.roomFacade.rooms$);
  protected readonly hasNoRooms = toSignal(this.roomFacade.hasLoadFailed$, { initialValue: false });
  /**
   * Falls back to 2 while the home is not loaded and also when it counts zero zones. A home with 3
   * zones gives [0, 1, 2].
   */
  protected readonly placeholders = computed(() => Array.from({ length: this.home()?.zonesCount || 2 }, (_, id) => id));
  protected readonly hasZones = computed(() => hasRoomsOrHeatPump(this.home()));

  private readonly afterRoomTiles$ = afterRoomTiles();
  /** The toolbar's code comes after the rooms, which matter more. */
  protected readonly toolbar: HomeSlotEntry = {
    id: 'quick-actions',
    visible: signal(true),
    // HomeSlotComponent calls this when no component is stored under the id yet. Should the wait
    // or the import fail, the promise rejects and the slot hands the load to its quiet retry.
    load: async () => {
      await firstValueFrom(this.afterRoomTiles$);
      return (await import('../quick-actions/home-action-toolbar.component')).HomeActionToolbarComponent;
    },
  };

  /**
   * Notices come and go as soon as their visibility changes. Tiles are held back until each is
   * known to be visible or not, for two seconds at the longest.
   */
  protected readonly notices = createSlots(({ notices }) => notices, NOTICE_ORDER);
  protected readonly tiles = createSteadySlots(({ tiles }) => tiles, TILE_ORDER);
  /** A home with nothing but a heat pump gets its first tiles from the features. */
  protected readonly hasTiles = computed(() => !!this.rooms()?.length || !!this.tiles().length);
  /**
   * No order is given here, since extrasAt() picks them by place.
   */
  private readonly extras = createSlots(({ extras }) => extras);
  protected readonly banner = inject(BannerPriorityListService).banner;

  constructor() {
    // Nothing here reads the service; asking for it creates it, and its constructor starts the
    // jobs. Without this line none of them would run.
    inject(HomeStartService);
    this.tellHostWhenOpenable();
  }

  /**
   * Home and rooms report their failures separately, so both are asked for again.
   */
  protected loadAgain(): void {
    this.homes.loadHome();
    this.roomFacade.loadAllRooms();
  }

  /**
   * The order of the arguments decides, not that of the extras: extrasAt('a', 'b') gives the
   * visible extras of 'a' first, then those of 'b'. A place without an extra adds nothing.
   */
  protected extrasAt(...places: HomeExtra['id'][]): HomeExtra[] {
    return places.flatMap((place) => this.extras().filter(({ id }) => id === place));
  }

  private tellHostWhenOpenable(): void {
    const webView = inject(WebViewService);
    if (!inject(CompatibilityService).supportsOnAllWidgetsOpenableTracking()) return;
    // An empty list passes the filter too, so a home without rooms is also reported. take(1) keeps
    // it to one message for each component.
    this.roomFacade.rooms$
      .pipe(
        filter((rooms) => !!rooms),
        take(1),
        takeUntilDestroyed(),
      )
      .subscribe(() => void webView.sendMessageToMobile('onAllWidgetsOpenable'));
  }
}
