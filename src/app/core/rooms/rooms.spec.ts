/*
 * Checks how both backends' room formats become the app's `Room`, what the Lumo service sends for
 * manual control and quick actions, and which service `RoomApiService` hands out. The conversions
 * are called directly on small samples; the Lumo service runs against the test backend, where
 * `exchange` yields what was sent and received. The clock is held at `NOW`, so remaining times
 * come out exact.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { LUMO_HOME, exchange, provideTestBackend } from '../../../testing/backend';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { HomeService } from '../home/home.service';
import { Overlay, Zone, ZoneCapabilities, ZoneState } from '../zones/zone';
import { toClassicRoom, toRoomState } from './classic-room';
import { ClassicRoomApiService } from './classic-room-api.service';
import { mapApiRoomToRoom } from './lumo-room';
import { LumoRoomApiService } from './lumo-room-api.service';
import { LumoApiRoom, QuickActionOverlay, Room } from './room';
import { RoomApiService } from './room-api.service';

const NOW = new Date('2025-03-15T09:20:00Z');
const IN_TEN_MINUTES = '2025-03-15T09:30:00Z';

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  TestBed.configureTestingModule({ providers: provideTestBackend() });
});

const lumoRoom: LumoApiRoom = {
  id: 1,
  name: 'Kitchen',
  connection: { state: 'CONNECTED' },
  setting: { power: 'ON', temperature: { value: 21 } },
};
/**
 * Carries an expiry but no duration, so the remaining 600 seconds have to be worked out from the
 * clock.
 */
const boost = { type: 'TIMER', projectedExpiry: IN_TEN_MINUTES } as const;

describe('a Lumo room', () => {
  // Where several controls are active at once, Equira control wins over a boost, and a boost over
  // manual control. The overdue window ended five seconds before `NOW` and keeps its negative rest
  // of -5 instead of being cut to zero.
  it.each<[string, Partial<LumoApiRoom>, object]>([
    ['as it is', {}, { link: { state: 'ONLINE' }, setting: { temperature: { value: 21, precision: 0.1 } } }],
    [
      'on its own',
      { connection: { state: 'DISCONNECTED' } },
      { link: { state: 'OFFLINE' }, runningOfflineSchedule: true },
    ],
    ['lost', { connection: { state: 'UNKNOWN' } }, { link: { state: 'OFFLINE' }, runningOfflineSchedule: false }],
    ['off', { setting: { power: 'OFF', temperature: null } }, { setting: { power: 'OFF', temperature: undefined } }],
    [
      'under manual control',
      { manualControlTermination: { type: 'MANUAL' } },
      { overlay: { setting: { power: 'ON' }, termination: { typeSkillBasedApp: 'MANUAL' } } },
    ],
    [
      'boosted over manual control',
      { manualControlTermination: { type: 'MANUAL' }, boostMode: boost },
      {
        setting: { temperature: { value: 30 }, isBoost: true },
        overlay: { termination: { typeSkillBasedApp: 'TIMER', remainingTimeInSeconds: 600 } },
      },
    ],
    [
      'controlled by Equira over a boost',
      { boostMode: boost, equiraControl: { projectedExpiry: IN_TEN_MINUTES } },
      {
        controlledByEquira: true,
        overlay: { termination: { typeSkillBasedApp: 'TIMER', projectedExpiry: IN_TEN_MINUTES } },
      },
    ],
    ['with a detected open window', { openWindow: { activated: false } }, { openWindowDetected: true }],
    [
      'with an open window that should be closed by now',
      { openWindow: { activated: true, expiryInSeconds: NOW.getTime() / 1000 - 5 } },
      { openWindow: { remainingTimeInSeconds: -5 } },
    ],
    ['warming up for the arrival', { awayMode: { preheating: true } }, { preheatingActive: true }],
  ])('%s', (_, given, expected) => {
    // The spread is shallow: a row that gives `setting` replaces it whole, temperature included.
    // `toMatchObject` ignores fields a row does not mention.
    expect(mapApiRoomToRoom({ ...lumoRoom, ...given })).toMatchObject(expected);
  });
});

describe('a classic room', () => {
  const zone: Zone = { id: 1, name: 'Kitchen', type: 'HEATING', devices: [], openWindowDetection: { supported: true } };
  const scale = { min: 5, max: 25, step: 0.1 };
  const state: ZoneState = {
    id: 1,
    setting: { type: 'HEATING', power: 'ON', temperature: { value: 21 } },
    link: { state: 'ONLINE' },
  };

  // Rows change the zone state alone. A termination known only by `type` gets the same value as
  // `typeSkillBasedApp`, the expiry text becomes a `Date`, and a missing link counts as offline.
  it.each<[string, Partial<ZoneState>, Partial<Room>]>([
    ['as it is', {}, { name: 'Kitchen', temperatureScale: scale, supportsOpenWindowDetection: true }],
    [
      'under manual control of which the backend only tells the type',
      { overlay: { setting: state.setting, termination: { type: 'TIMER' } } },
      { overlay: { setting: state.setting, termination: { type: 'TIMER', typeSkillBasedApp: 'TIMER' } } },
    ],
    [
      'with an open window',
      { openWindow: { expiry: IN_TEN_MINUTES } },
      { openWindow: { expiry: new Date(IN_TEN_MINUTES), remainingTimeInSeconds: 600 } },
    ],
    ['without a word of its connection', { link: undefined }, { link: { state: 'OFFLINE' } }],
  ])('%s', (_, given, expected) => {
    const capabilities: ZoneCapabilities = { type: 'HEATING', temperatureScale: scale };
    expect(toClassicRoom(zone, capabilities, { ...state, ...given })).toMatchObject(expected);
  });

  it('leaves to the stored room what only the zone knows', () => {
    // The slice spreads a room state over the stored room, so one of these keys, even with the
    // value `undefined`, would overwrite what is stored there.
    for (const field of ['name', 'type', 'temperatureScale', 'showScheduleSetup', 'supportsOpenWindowDetection'])
      expect(toRoomState(state)).not.toHaveProperty(field);
  });
});

it('shows the other rooms when one cannot be read', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  // `{ id: 9 }` lacks a name and a setting, and `null` is no room at all: each costs one warning,
  // and the third entry still arrives.
  const rooms = [{ id: 9 }, null, lumoRoom];
  expect(exchange(TestBed.inject(LumoRoomApiService).loadAllRooms(), rooms).received).toEqual([
    expect.objectContaining({ id: 1 }),
  ]);
  expect(warn).toHaveBeenCalledTimes(2);
});

it('tells the Lumo backend how long manual control lasts', () => {
  const api = TestBed.inject(LumoRoomApiService);
  const control = (value: number, termination: Overlay['termination']) =>
    exchange(api.updateOverlay(1, { setting: { type: 'HEATING', power: 'ON', temperature: { value } }, termination }))
      .sent;
  // The termination is sent under `type`, although the app names it `typeSkillBasedApp`.
  expect(control(21, { typeSkillBasedApp: 'TIMER', durationInSeconds: 60 })).toEqual([
    'POST',
    `${LUMO_HOME}/rooms/1/manualControl`,
    {
      setting: { type: 'HEATING', power: 'ON', temperature: { value: 21 } },
      termination: { type: 'TIMER', durationInSeconds: 60 },
    },
  ]);
  // A temperature of 0 goes out as `null`, and `MANUAL` loses the 60 seconds, as it lasts until
  // the user ends it.
  expect(control(0, { typeSkillBasedApp: 'MANUAL', durationInSeconds: 60 })[2]).toEqual({
    setting: { type: 'HEATING', power: 'ON', temperature: null },
    termination: { type: 'MANUAL' },
  });

  const off = { setting: { type: 'HEATING', power: 'OFF' }, termination: { typeSkillBasedApp: 'MANUAL' } } as const;
  const boost = {
    setting: { type: 'HEATING', power: 'ON', isBoost: true },
    termination: { typeSkillBasedApp: 'TIMER', durationInSeconds: 1800 },
  } as const;
  // The index serves as room id; of the request only the address is looked at.
  const quickAction = (...overlays: QuickActionOverlay[]) =>
    exchange(api.updateOverlays({ overlays: overlays.map((overlay, room) => ({ overlay, room })) })).sent[1];
  // The mixed list goes to the boost address, the list of nothing but offs to `allOff`.
  expect(quickAction(off, boost)).toBe(`${LUMO_HOME}/quickActions/boost`);
  expect(quickAction(off, off)).toBe(`${LUMO_HOME}/quickActions/allOff`);
});

it('follows the product line of the home', () => {
  const line = new Subject<boolean>();
  // Overrides have to come before the first `inject`, which fixes the providers.
  TestBed.overrideProvider(IS_LINE_LUMO, { useValue: line });
  TestBed.overrideProvider(ClassicRoomApiService, { useValue: 'classic' });
  TestBed.overrideProvider(HomeService, { useValue: {} });
  vi.spyOn(console, 'error').mockReturnValue();
  const rooms = TestBed.inject(RoomApiService);
  // The line is unknown until the subject emits, so the access itself throws; hence the function
  // around it.
  expect(() => rooms.api).toThrow('RoomApiService not initialized');
  line.next(false);
  expect(rooms.api).toBe('classic');
  // `api` is read anew after each emission: a caller that kept the earlier service would miss the
  // switch.
  line.next(true);
  expect(rooms.api).toBe(TestBed.inject(LumoRoomApiService));
});
