/*
 * Derives what a heating tile shows from the room with the given id. injectRoomTile supplies the
 * room and its colours as signals; heatingFace picks the main state and statusSymbol the small
 * icon, both as plain functions of the room. While no room is known, face and status are
 * undefined.
 */
import { Component, computed, input } from '@angular/core';
import { Room } from '../../core/rooms/room';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { RoomTileFrameComponent } from '../../ui-kit/tiles/room-tile-frame.component';
import { insideTemperature } from '../inside-temperature';
import { injectRoomTile } from './room-tile';

export type HeatingFace = 'NO_REMOTE_ACCESS' | 'OPEN_WINDOW' | 'HEATING_ON' | 'HEATING_OFF';

/**
 * Checks run from strongest to weakest: a room that is offline hides its open window, and an open
 * window hides the power. A power that is neither ON nor OFF has no face.
 */
export function heatingFace({ link, openWindow, setting }: Room): HeatingFace | undefined {
  if (link.state === 'OFFLINE') return 'NO_REMOTE_ACCESS';
  if (openWindow) return 'OPEN_WINDOW';
  if (setting.power === 'ON') return 'HEATING_ON';
  return setting.power === 'OFF' ? 'HEATING_OFF' : undefined;
}

/** What screen readers say for the icon before the caption. */
const STATUS_LABELS = {
  'equira-hp': 'Equira',
  'manual-overlay-filled': $localize`Manual control`,
  'holiday-mode': $localize`Holiday Mode`,
};
/**
 * Taken from the keys of the labels, so statusSymbol cannot return an icon that has no label.
 */
type StatusSymbol = keyof typeof STATUS_LABELS;

/** One icon at most says why the room does not simply follow its schedule. */
export function statusSymbol({ controlledByEquira, overlay, holidayMode }: Room): StatusSymbol | undefined {
  // Order decides when several apply: a room with both an overlay and holiday mode shows
  // "manual-overlay-filled".
  if (controlledByEquira) return 'equira-hp';
  if (overlay) return 'manual-overlay-filled';
  return holidayMode ? 'holiday-mode' : undefined;
}

@Component({
  selector: 'app-heating-widget',
  imports: [RoomTileFrameComponent, SvgSymbolDirective, TemperatureDisplayComponent],
  templateUrl: './heating-tile.component.html',
  styles: `
    svg {
      flex: none;
      width: 16px;
      height: 16px;
      margin: 0 -1px 0 -3px;
    }
    b {
      font-weight: 600;
    }
  `,
})
export class HeatingTileComponent {
  readonly roomId = input.required<number>();
  private readonly tile = injectRoomTile(this.roomId);
  protected readonly room = this.tile.room;
  protected readonly colors = this.tile.colors;

  protected readonly face = computed(() => {
    const room = this.room();
    return room && heatingFace(room);
  });
  protected readonly statusLabels = STATUS_LABELS;
  protected readonly status = computed(() => {
    const room = this.room();
    return room && statusSymbol(room);
  });
  protected readonly inside = computed(() => insideTemperature(this.room()));
  /**
   * A percentage of 0 and missing activity data both count as not heating.
   */
  protected readonly isHeating = computed(() => !!this.room()?.activityDataPoints?.heatingPower?.percentage);
}
