import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, NEVER, Subscription, map } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { RoomStateRefreshService } from '../../core/rooms/room-state.refresher';
import { Room } from '../../core/rooms/room';
import { RoomFacade } from '../../core/rooms/room.facade';
import { RoomEntity } from '../../core/rooms/room.slice';
import { Overlay, ZoneCapabilities, ZoneSetting } from '../../core/zones/zone';
import { ZoneCapabilitiesFacade } from '../../core/zones/zone-capabilities.facade';
import { OverlayTerminationService } from '../manual-control/overlay-termination.service';
import { AcRoom } from './ac-room';
import { AcRoomService } from './ac-room.service';

const temperatureScale = { min: 16, max: 30, step: 1 };
const CAPABILITIES: ZoneCapabilities = {
  type: 'AIR_CONDITIONING',
  COOL: { temperatureScale, fanLevel: ['LEVEL1', 'LEVEL2', 'LEVEL3'], verticalSwing: ['ON', 'OFF'] },
  HEAT: { temperatureScale, fanLevel: ['LEVEL1', 'LEVEL2'] },
  FAN: { fanLevel: ['LEVEL1', 'LEVEL2'] },
};
const COOLING: ZoneSetting = {
  type: 'AIR_CONDITIONING',
  power: 'ON',
  mode: 'COOL',
  temperature: { value: 23, precision: 1 },
  fanLevel: 'LEVEL1',
  verticalSwing: 'OFF',
};
const OFF: ZoneSetting = { type: 'AIR_CONDITIONING', power: 'OFF' };

const entity = (id: number, setting: ZoneSetting, more: Partial<Room> = {}): RoomEntity => ({
  id,
  room: { id, type: 'AIR_CONDITIONING', setting, link: { state: 'ONLINE' }, ...more } as Room,
});

function setUp(setting = COOLING, capabilities = CAPABILITIES) {
  vi.useFakeTimers();
  const entities = new BehaviorSubject([entity(3, setting), entity(4, COOLING)]);
  const stored = new BehaviorSubject([3, 4].map((id) => ({ id, zoneCapabilities: capabilities })));
  const updateOverlay = vi.fn<(roomId: number, overlay: Overlay) => void>();
  const refresher = { activate: vi.fn(), deactivate: vi.fn() };
  const loadZoneCapability = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AccountService, useValue: { homeId: 7 } },
      { provide: RoomStateRefreshService, useValue: refresher },
      {
        provide: RoomFacade,
        useValue: {
          updateOverlay,
          allOffOrResumed$: NEVER,
          getRoomEntityById: (id: number) => entities.pipe(map((all) => all.find((one) => one.id === id))),
        },
      },
      {
        provide: ZoneCapabilitiesFacade,
        useValue: {
          loadZoneCapability,
          zoneCapabilities$: stored,
          getZoneCapabilitiesById: (id: number) => stored.value.find((one) => one.id === id)?.zoneCapabilities,
        },
      },
      {
        provide: OverlayTerminationService,
        useValue: { getDefaultTermination: () => Promise.resolve({ typeSkillBasedApp: 'NEXT_TIME_BLOCK' }) },
      },
    ],
  });
  const service = TestBed.inject(AcRoomService);
  const shown: { room?: AcRoom; pending?: ZoneSetting } = {};
  service.pendingSettings$.subscribe((pending) => (shown.pending = pending));
  const open = (id: number): Subscription => service.getAcRoomById(id).subscribe((room) => (shown.room = room));
  open(3);
  return { service, shown, open, entities, stored, updateOverlay, refresher, loadZoneCapability };
}

const quiet = (ms = 2000) => vi.advanceTimersByTimeAsync(ms);

it('sends several changes as one setting, two seconds after the last', async () => {
  const { service, updateOverlay, refresher } = setUp();
  service.updateSettings({ temperature: { value: 25, precision: 1 } });
  await quiet(1500);
  service.updateSettings({ fanLevel: 'LEVEL3' });
  service.updateSettings({ verticalSwing: 'ON' });
  await quiet(1999);
  expect(updateOverlay).not.toHaveBeenCalled();
  expect(refresher.deactivate).toHaveBeenCalled();
  await quiet(1);
  const setting = { ...COOLING, temperature: { value: 25, precision: 1 }, fanLevel: 'LEVEL3', verticalSwing: 'ON' };
  const overlay = { setting, termination: { typeSkillBasedApp: 'NEXT_TIME_BLOCK' } };
  expect(updateOverlay.mock.calls).toEqual([[3, overlay]]);
  expect(service.isLoading()).toBe(true);
});

it('sends nothing for a change that is taken back', async () => {
  const { service, updateOverlay, refresher } = setUp();
  service.updateSettings({ verticalSwing: 'ON' });
  service.updateSettings({ verticalSwing: 'OFF' });
  await quiet();
  expect(updateOverlay).not.toHaveBeenCalled();
  expect(refresher.activate).toHaveBeenCalled();
});

it('sends a change that is taken back while its request runs', async () => {
  const { service, entities, updateOverlay } = setUp();
  service.updateSettings({ verticalSwing: 'ON' });
  await quiet();
  entities.next([{ ...entity(3, COOLING), updateRequestInFlight: true }]);
  service.updateSettings({ verticalSwing: 'OFF' });
  await quiet();
  expect(updateOverlay.mock.calls.map(([, { setting }]) => setting.verticalSwing)).toEqual(['ON', 'OFF']);
});

it('holds a change back until the next one joins it, also through a refresh', async () => {
  const { service, shown, entities, updateOverlay } = setUp();
  service.updateSettings({ fanLevel: 'LEVEL3' });
  service.cancelSettingsUpdate();
  await quiet(5000);
  entities.next([entity(3, COOLING), entity(4, COOLING)]);
  expect([updateOverlay.mock.calls, shown.pending?.fanLevel]).toEqual([[], 'LEVEL3']);
  service.updateSettings({ verticalSwing: 'ON' });
  await quiet();
  expect(updateOverlay.mock.calls[0][1].setting).toMatchObject({ fanLevel: 'LEVEL3', verticalSwing: 'ON' });
});

it('shows the stored room again after a failed update and after a resumed schedule', async () => {
  const { service, shown, entities } = setUp();
  const answer = (): void => {
    entities.next([{ ...entity(3, COOLING), updateRequestInFlight: true }]);
    entities.next([entity(3, COOLING)]);
  };
  service.updateSettings({ fanLevel: 'LEVEL3' });
  await quiet();
  answer();
  expect([shown.pending, service.isLoading()]).toEqual([undefined, false]);

  service.updateSettings({ fanLevel: 'LEVEL3' });
  service.cancelSettingsUpdate();
  answer();
  expect(shown.pending).toBeUndefined();
});

it('sends a waiting change to its own room when another one is opened', async () => {
  const { service, shown, open, updateOverlay } = setUp();
  service.updateSettings({ fanLevel: 'LEVEL3' });
  open(4);
  expect(shown.pending).toBeUndefined();
  await quiet(0);
  expect(updateOverlay.mock.calls.map(([id, { setting }]) => [id, setting.fanLevel])).toEqual([[3, 'LEVEL3']]);
});

it.each([
  ['the mode knows no temperature', { mode: 'FAN' }, { mode: 'FAN', power: 'ON', fanLevel: 'LEVEL1' }],
  ['off', { power: 'OFF' }, { mode: 'COOL', power: 'OFF' }],
] as const)('sends only what fits: %s', async (_, changes, expected) => {
  const { service, updateOverlay } = setUp();
  service.updateSettings(changes);
  await quiet();
  expect(updateOverlay.mock.calls[0][1].setting).toEqual({ type: 'AIR_CONDITIONING', ...expected });
});

it('shows and brings back what was used last in a room that is off', async () => {
  const { service, shown, entities } = setUp();
  service.updateSettings({ temperature: { value: 26, precision: 1 }, fanLevel: 'LEVEL2' });
  await quiet();
  service.updateSettings({ power: 'OFF' });
  await quiet();
  entities.next([entity(3, OFF)]);
  expect(shown.room?.setting).toMatchObject({
    power: 'OFF',
    mode: 'COOL',
    temperature: { value: 26 },
    fanLevel: 'LEVEL2',
  });
});

it('keeps the time that a running timer has left', async () => {
  const { service, entities, updateOverlay } = setUp();
  const termination = { typeSkillBasedApp: 'TIMER', durationInSeconds: 3600, remainingTimeInSeconds: 900 } as const;
  entities.next([entity(3, COOLING, { overlay: { setting: COOLING, termination } })]);
  service.updateSettings({ fanLevel: 'LEVEL3' });
  await quiet();
  expect(updateOverlay.mock.calls[0][1].termination).toEqual({ typeSkillBasedApp: 'TIMER', durationInSeconds: 900 });
});

it('asks once for newer capabilities when the room does what they do not know', () => {
  const { shown, entities, stored, loadZoneCapability } = setUp({ ...COOLING, horizontalSwing: 'MID' });
  expect([loadZoneCapability.mock.calls, shown.room]).toEqual([[[3]], undefined]);
  stored.next([{ id: 3, zoneCapabilities: { ...CAPABILITIES } }]);
  expect(shown.room?.id).toBe(3);
  entities.next([...entities.value]);
  expect(loadZoneCapability).toHaveBeenCalledOnce();
});
