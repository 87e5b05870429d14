import { Action, ActionReducer, MetaReducer } from '@ngrx/store';
import { deepCopy } from '../../base/values';
import { ZoneControl } from '../zones/zone';
import { ZoneActions } from '../zones/zone.actions';
import { CoreState } from './core-state';

type CoreReducer = ActionReducer<CoreState>;
type AnyZoneAction = ReturnType<(typeof ZoneActions)[keyof typeof ZoneActions]>;

function withZoneController(state: CoreState, zoneId: number, zoneControl: ZoneControl | undefined): CoreState {
  const { overview } = state.roomsAndDevices;
  const { heatingCircuits } = state.home;
  const { devices } = state.device;
  if (!overview || !heatingCircuits || !devices) return state;

  const circuit = heatingCircuits.find(({ number }) => number === zoneControl?.heatingCircuit);
  const driver = devices.find(({ device }) => device.serialNo === circuit?.driverSerialNo);
  const controller = circuit ? driver?.device.shortSerialNo : null;

  const changed = deepCopy(overview);
  const room = changed.roomsAndDevices.find(({ roomId }) => roomId === zoneId);
  if (!room) return state;
  room.zoneController = controller;
  room.zoneControllers = [controller as string | null];
  return { ...state, roomsAndDevices: { ...state.roomsAndDevices, overview: changed } };
}

/** Keeps the zone controllers in the overview of rooms and devices in step with the zones' own control records. */
export const zoneControllerMetaReducer =
  (reducer: CoreReducer): CoreReducer =>
  (state, action: Action) => {
    const zoneAction = action as AnyZoneAction;
    if (!state) return reducer(state, action);
    if (zoneAction.type === ZoneActions.settingsDataLoaded.type)
      return reducer(withZoneController(state, zoneAction.zoneId, zoneAction.zoneSettings.zoneControl), action);
    if (zoneAction.type === ZoneActions.controlLoaded.type)
      return reducer(withZoneController(state, zoneAction.zoneId, zoneAction.zoneControl), action);
    return reducer(state, action);
  };

export const coreMetaReducers: MetaReducer<CoreState>[] = [zoneControllerMetaReducer];
