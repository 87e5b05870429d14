/*
 * Condenses a room into one state, and that state into those shared with other room panels.
 */
import { Room } from '../../core/rooms/room';
import { AcMode } from '../../core/zones/zone';
import { RoomUiStateType } from '../room-panel/room-ui-state';

/** A reason why nothing can be set, else the mode. */
export type AcRoomUiState = 'OFFLINE' | 'OPEN_WINDOW' | AcMode;

export function acRoomUiState({ link, openWindow, setting }: Room): AcRoomUiState | undefined {
  // Offline wins over an open window; an undefined result means the setting has no mode.
  if (link.state === 'OFFLINE') return 'OFFLINE';
  return openWindow ? 'OPEN_WINDOW' : setting.mode;
}

export const toRoomUiState = (state: AcRoomUiState): RoomUiStateType =>
  state === 'OFFLINE' || state === 'OPEN_WINDOW' ? state : 'MANUAL_CONTROL';
