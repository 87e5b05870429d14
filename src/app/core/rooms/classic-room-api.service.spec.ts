import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { Action, Store, provideStore } from '@ngrx/store';
import { provideTestBackend } from '../../../testing/backend';
import { Overlay, Zone, ZoneStateEntity } from '../zones/zone';
import { ZoneActions, ZoneCapabilitiesActions, ZoneStateActions } from '../zones/zone.actions';
import { ClassicRoomApiService } from './classic-room-api.service';

const zone = (id: number): Zone => ({ id, name: `Room ${id}`, type: 'HEATING', devices: [] });
const stateOf = (id: number): ZoneStateEntity => ({
  id,
  current: { id, setting: { type: 'HEATING', power: 'ON', temperature: { value: 20.5 } } },
});
/** Manual control that does not say how long it lasts. */
const unreadable = (id: number): ZoneStateEntity => {
  const { current } = stateOf(id);
  return { id, current: { ...current, overlay: { setting: current.setting } as Overlay } };
};
const capabilitiesOf = (id: number) => ({
  id,
  zoneCapabilities: { type: 'HEATING' as const, temperatureScale: { min: 5, max: 25, step: 0.1 } },
});

let asked: Action[];
let answer: (...actions: Action[]) => void;
let api: ClassicRoomApiService;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideTestBackend(), provideStore()] });
  const store = TestBed.inject(Store);
  asked = [];
  TestBed.inject(Actions).subscribe((action) => asked.push(action));
  answer = (...actions) => actions.forEach((action) => store.dispatch(action));
  api = TestBed.inject(ClassicRoomApiService);
});

it('builds the rooms that are complete, and tells of the others', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const rooms = vi.fn();
  api.loadAllRooms().subscribe(rooms);
  expect(asked).toEqual([ZoneActions.loadAllData()]);
  answer(
    ZoneActions.allDataLoaded({ zones: [zone(2), zone(1), zone(3), zone(4)] }),
    ZoneCapabilitiesActions.allDataLoaded({ zoneCapabilityEntities: [1, 2, 4].map(capabilitiesOf) }),
    ZoneStateActions.allDataLoaded({ zoneStateEntities: [...[1, 2, 3].map(stateOf), unreadable(4)] }),
  );
  expect(rooms).toHaveBeenCalledExactlyOnceWith([
    expect.objectContaining({ id: 2, name: 'Room 2' }),
    expect.objectContaining({ setting: expect.objectContaining({ temperature: { value: 20.5, precision: 0.1 } }) }),
  ]);
  expect(warn.mock.calls.flat()).toEqual([
    'Inconsistent state! zoneState missing: false. zoneCapability missing: true.',
    expect.stringMatching(/^Unreadable room 4: /),
  ]);
});
