/*
 * Supplies the hot water tile with its room, colours, words and mode. The room comes from
 * injectRoomTile by id, and the mode is recomputed whenever that room changes.
 */
import { Component, computed, input } from '@angular/core';
import { ForceRepaintDirective } from '../../ui-kit/behaviours/force-repaint.directive';
import { RoomTileFrameComponent } from '../../ui-kit/tiles/room-tile-frame.component';
import { injectRoomTile } from './room-tile';

/** The hot water of a classic home, which counts as one of its rooms. */
@Component({
  selector: 'app-hot-water-widget',
  imports: [ForceRepaintDirective, RoomTileFrameComponent],
  templateUrl: './hot-water-tile.component.html',
})
export class HotWaterTileComponent {
  readonly roomId = input.required<number>();
  private readonly tile = injectRoomTile(this.roomId);
  protected readonly room = this.tile.room;
  protected readonly colors = this.tile.colors;
  protected readonly on = $localize`:Hot water|:On`;
  protected readonly off = $localize`:Hot water|:Off`;
  /**
   * Same English word as above but another meaning text, which gives it a message id of its own
   * and so a translation of its own.
   */
  protected readonly shortOn = $localize`:Large word on a tile, four letters at most|:On`;
  protected readonly shortOff = $localize`:Large word on a tile, four letters at most|:Off`;

  /**
   * Offline goes before power. Without a room, each comparison fails and the mode is undefined.
   */
  protected readonly componentMode = computed(() => {
    const room = this.room();
    if (room?.link.state === 'OFFLINE') return 'NO_REMOTE_ACCESS';
    if (room?.setting.power === 'ON') return 'HOT_WATER_ON';
    return room?.setting.power === 'OFF' ? 'HOT_WATER_OFF' : undefined;
  });
}
