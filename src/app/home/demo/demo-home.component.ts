/*
 * Puts together the demo home from the home and room facades, the injected demo tiles and an
 * optional partner logo. Creating the component starts the loading of the home state, and the
 * signals fill in as the facades emit. Tiles open their panels as child routes of the home path,
 * so this screen stays in place beneath them.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { inOrder } from '../../core/features/feature-entries';
import { HomeFacade } from '../../core/home/home.facade';
import { DEMO_TILES, DEMO_TILE_ORDER, HomeSlotEntry } from '../../core/home-slots/home-slots';
import { RoomFacade } from '../../core/rooms/room.facade';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { opensPanel } from '../../host/navigation/opens-panel';
import { WidgetComponent } from '../../ui-kit/buttons/widget.component';
import { SingleViewComponent } from '../../ui-kit/panel/single-view.component';
import { StatusBarBackdropComponent } from '../../ui-kit/panel/status-bar-backdrop.component';
import { PlaceholderTileComponent } from '../../ui-kit/tiles/placeholder-tile.component';
import { HomeSlotComponent } from '../home-screen/home-slot.component';
import { TileGridDirective } from '../home-screen/tile-grid.directive';
import { HomeActionToolbarComponent } from '../quick-actions/home-action-toolbar.component';
import { HeatingTileComponent } from '../room-tiles/heating-tile.component';
import { HotWaterTileComponent } from '../room-tiles/hot-water-tile.component';
import { BottomBarComponent } from './bottom-bar.component';
import { DEMO_BRANDING } from './demo-branding';

const OPENABLE_AFTER_MS = 50;

/** A home to try out, without an account. All of it is in memory. */
@Component({
  selector: 'app-demo',
  imports: [
    BottomBarComponent,
    HeatingTileComponent,
    HomeActionToolbarComponent,
    HomeSlotComponent,
    HotWaterTileComponent,
    PlaceholderTileComponent,
    RouterOutlet,
    SingleViewComponent,
    StatusBarBackdropComponent,
    TileGridDirective,
    WidgetComponent,
  ],
  templateUrl: './demo-home.component.html',
  styleUrls: ['../home-screen/home-page.css', './demo-home.component.css', '../home-screen/tile-grid.css'],
})
export class DemoHomeComponent {
  private readonly paths = inject(NavigationHelper);
  /**
   * The paths given to `open` are relative to the home: `details/valtry` becomes the home path
   * followed by `/details/valtry`.
   */
  protected readonly open = opensPanel((path: string) => `${this.paths.homePath()}/${path}`);
  private readonly home = toSignal(inject(HomeFacade).home$);

  protected readonly homeName = computed(() => this.home()?.name);
  protected readonly allRooms = toSignal(inject(RoomFacade).rooms$, { initialValue: [] });
  /**
   * A home with `zonesCount` 3 gives the ids 0, 1 and 2. Before a home has arrived the list is
   * empty.
   */
  protected readonly placeholders = computed(() => Array.from({ length: this.home()?.zonesCount ?? 0 }, (_, id) => id));
  /**
   * Demo tiles are always visible, and a tile without inputs gets an empty object, so that its
   * slot has the same shape as the others.
   */
  protected readonly featureTiles = inOrder(DEMO_TILE_ORDER, inject(DEMO_TILES)).map(
    ({ id, load, inputs = {} }): HomeSlotEntry => ({
      id,
      visible: signal(true),
      load,
      inputs: signal(inputs),
      // The tile's id is used as the last part of the route, so it must equal one of the pages in
      // the demo routes.
      open: () => this.open(`details/${id}`),
    }),
  );
  /**
   * Without a provider `inject` gives null, and the optional call leaves the branding undefined.
   */
  protected readonly branding = inject(DEMO_BRANDING, { optional: true })?.();

  constructor() {
    inject(HomeFacade).loadHomeState();
    const webView = inject(WebViewService);
    // The host is told once, shortly after creation. Clearing the timer on destroy keeps the
    // message from being sent for a demo that was left within those 50 ms.
    const timer = setTimeout(() => void webView.sendMessageToMobile('onAllWidgetsOpenable'), OPENABLE_AFTER_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
