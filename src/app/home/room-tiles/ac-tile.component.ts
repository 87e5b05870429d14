/*
 * Turns a room id into what the air conditioning tile shows. The id goes through injectRoomTile to
 * a room signal, and the face, temperatures, mode and symbol are computed from that room. They
 * have no value until a room has arrived.
 */
import { Component, computed, input } from '@angular/core';
import { Room } from '../../core/rooms/room';
import { AcMode } from '../../core/zones/zone';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { RoomTileFrameComponent } from '../../ui-kit/tiles/room-tile-frame.component';
import { insideTemperature } from '../inside-temperature';
import { injectRoomTile } from './room-tile';

export type AcFace = 'OFFLINE' | 'OPEN_WINDOW' | 'OFF' | 'ON';

/**
 * The first match wins: an offline room with an open window is OFFLINE. Any power other than ON
 * counts as OFF.
 */
export function acFace({ link, openWindow, setting }: Room): AcFace {
  if (link.state === 'OFFLINE') return 'OFFLINE';
  if (openWindow) return 'OPEN_WINDOW';
  return setting.power === 'ON' ? 'ON' : 'OFF';
}

@Component({
  selector: 'app-ac-widget',
  imports: [RoomTileFrameComponent, TemperatureDisplayComponent],
  templateUrl: './ac-tile.component.html',
  styles: 'b { font-weight: 600; }',
})
export class AcTileComponent {
  readonly roomId = input.required<number>();
  /**
   * Must come after roomId, since field initialisers run in order and this one reads it.
   */
  private readonly tile = injectRoomTile(this.roomId);
  protected readonly room = this.tile.room;
  /** `base` and `text` follow the colour theme. */
  protected readonly formattedBaseAndGradientColor = this.tile.colors;

  protected readonly face = computed(() => {
    const room = this.room();
    return room && acFace(room);
  });
  protected readonly insideTemperature = computed(() => insideTemperature(this.room()));
  protected readonly acMode = computed(() => this.room()?.setting.mode);
  protected readonly setpointTemperature = computed(() => this.room()?.setting.temperature);
  /**
   * Mode COOL gives "air-conditioning-widget-cool". The cast is needed because toLowerCase returns
   * a plain string.
   */
  protected readonly symbol = computed((): SymbolName | undefined => {
    const mode = this.acMode();
    return mode && `air-conditioning-widget-${mode.toLowerCase() as Lowercase<AcMode>}`;
  });
}
