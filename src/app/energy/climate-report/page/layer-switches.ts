import { Signal, computed, signal } from '@angular/core';
import { isRecord } from '../../../base/values';
import { persistedJson } from '../../../core/stored-items/persisted-json';

export type Layer = 'showSun' | 'showHeatRequest' | 'showHumidity' | 'showHotWater' | 'showAcPower';

/** A switch that was never set is left out, and counts as off. */
type Switches = Partial<Record<Layer, boolean>>;
type ByRoom = Partial<Record<string, Switches>>;

/** Which layers the chart of a room shows, remembered for each room. For injection contexts. */
export function layerSwitches(roomId: () => number): { shown: Signal<Switches>; toggle(layer: Layer): void } {
  const item = persistedJson<ByRoom>('climateReportSettings');
  const read = async (): Promise<ByRoom> => {
    const stored = await item.read();
    return isRecord(stored) ? stored : {};
  };
  // Stored and new choices are kept apart, because the phone's storage may answer after the first tap.
  const restored = signal<ByRoom>({});
  const changed = signal<ByRoom>({});
  const restoreSettings = read().then((stored) => restored.set(stored));

  const switchesOf = (room: number): Switches => {
    const stored = restored()[room];
    return { ...(isRecord(stored) && { showHotWater: false, showAcPower: false, ...stored }), ...changed()[room] };
  };
  const storeSettings = async (room: number): Promise<void> => {
    await restoreSettings;
    item.write({ ...(await read()), [room]: switchesOf(room) });
  };

  return {
    shown: computed(() => switchesOf(roomId())),
    toggle(layer) {
      const room = roomId();
      changed.update((rooms) => ({ ...rooms, [room]: { ...rooms[room], [layer]: !switchesOf(room)[layer] } }));
      void storeSettings(room);
    },
  };
}
