import { Room } from '../../core/rooms/room';

/** "MANUAL_CONTROL" is also a room that simply follows its schedule. */
export type RoomUiStateType = 'OFFLINE' | 'OPEN_WINDOW' | 'MANUAL_CONTROL' | 'EQUIRA_CONTROL' | 'HOLIDAY_MODE';

export function roomUiState({ link, openWindow, controlledByEquira, holidayMode }: Room): RoomUiStateType {
  if (link.state === 'OFFLINE') return 'OFFLINE';
  if (openWindow) return 'OPEN_WINDOW';
  if (controlledByEquira) return 'EQUIRA_CONTROL';
  return holidayMode ? 'HOLIDAY_MODE' : 'MANUAL_CONTROL';
}
