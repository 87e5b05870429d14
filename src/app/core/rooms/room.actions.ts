import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Overlay } from '../zones/zone';
import { QuickActionOverlay, Room, RoomOrder, RoomState } from './room';

export interface RoomIdAndOverlay {
  id: number;
  overlay: QuickActionOverlay;
}

export const RoomActions = createActionGroup({
  source: 'Room',
  events: {
    'Load All Data': emptyProps(),
    'All Data Loaded': props<{ rooms: Room[] }>(),
    'All Data Load Failed': emptyProps(),
    'Load Data': props<{ roomId: number; isQuiet?: boolean }>(),
    'Data Load Failed': props<{ roomId: number }>(),
    'All State Data Loaded': props<{ roomStates: RoomState[] }>(),
    'All State Data Load Failed': emptyProps(),
    'State Data Updated': props<{ roomState: RoomState }>(),
    'Update Overlay': props<{ roomId: number; overlay: Overlay }>(),
    'Cancel Overlay': props<{ roomId: number }>(),
    'Activate Open Window': props<{ roomId: number }>(),
    'Cancel Open Window': props<{ roomId: number }>(),
    'Update Order': props<{ roomIds: RoomOrder }>(),
    'Order Updated': props<{ success: true; roomIds: RoomOrder } | { success: false }>(),
    'Smart Schedule Setup Completed': props<{ roomId: number }>(),
  },
});

export const QuickActions = createActionGroup({
  source: 'Quick Action',
  events: {
    'Change Overlays': props<{ roomIdOverlayList: RoomIdAndOverlay[] }>(),
    'Delete Overlays': props<{ roomIdOverlayList: { id: number }[] }>(),
    Succeeded: emptyProps(),
    Failed: emptyProps(),
  },
});
