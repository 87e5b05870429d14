import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { Store } from '@ngrx/store';
import { BehaviorSubject, map } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { Room } from '../../core/rooms/room';
import { RoomFacade } from '../../core/rooms/room.facade';
import { RoomEntity } from '../../core/rooms/room.slice';
import { Overlay, ZoneCapabilities, ZoneSetting } from '../../core/zones/zone';
import { ZoneCapabilitiesFacade } from '../../core/zones/zone-capabilities.facade';
import { OverlayTerminationService } from '../manual-control/overlay-termination.service';
import { TerminationTimeService } from '../manual-control/termination-time.service';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { AcRoomService } from './ac-room.service';

const temperatureScale = { min: 16, max: 30, step: 1 };
/**
 * The gaps matter to the tests: FAN has no temperature and no swing, HEAT has no swing, and no
 * mode lists a horizontalSwing.
 */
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
/**
 * Has neither mode nor temperature, so whatever is shown beside it must come from what the service
 * remembers.
 */
const OFF: ZoneSetting = { type: 'AIR_CONDITIONING', power: 'OFF' };

const ID = 3;
/**
 * Builds a new object with each call, so passing the same setting again still counts as a new
 * emission.
 */
const entity = (setting: ZoneSetting, more: Partial<Room> = {}): RoomEntity => ({
  id: ID,
  room: {
    id: ID,
    type: 'AIR_CONDITIONING',
    setting,
    link: { state: 'ONLINE' },
    roomResolvedTimestamp: new Date(),
    ...more,
  } as Room,
});

function setUp(setting = COOLING, capabilities = CAPABILITIES) {
  // Comes before the service is created, so that the timers it starts are fake ones.
  vi.useFakeTimers();
  const entities = new BehaviorSubject(entity(setting));
  const room = signal(entities.value.room);
  // Keeps the signal behind the store in step with the entities, so both sources tell the same
  // about the room.
  entities.subscribe((one) => room.set(one.room));
  const stored = new BehaviorSubject([{ id: ID, zoneCapabilities: capabilities }]);
  const updateOverlay = vi.fn<(roomId: number, overlay: Overlay) => void>();
  const loadZoneCapability = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      AcRoomService,
      TemperatureInputService,
      TerminationTimeService,
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ zoneId: ID }) } } },
      { provide: Store, useValue: { selectSignal: () => room.asReadonly() } },
      { provide: AccountService, useValue: { homeId: 7 } },
      {
        provide: RoomFacade,
        useValue: {
          updateOverlay,
          getRoomEntityById: () => entities,
          rooms$: entities.pipe(map(({ room }) => [room])),
        },
      },
      {
        provide: ZoneCapabilitiesFacade,
        useValue: {
          loadZoneCapability,
          zoneCapabilities$: stored,
          // Looks into the current value on each call, so capabilities emitted later by a test are
          // found.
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
  // Runs the pending effects once, so a test starts with a service that has already seen the room.
  TestBed.tick();
  const answer = (setting: ZoneSetting): void => entities.next(entity(setting));
  return { service, shown: service.record, entities, stored, answer, updateOverlay, loadZoneCapability };
}

async function quiet(ms = 2000): Promise<void> {
  // Effects run first, so that timers they start exist before the clock moves. The async variant
  // also lets promises settle, which the default termination needs.
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(ms);
}

it('sends several changes as one setting, two seconds after the last', async () => {
  const { service, updateOverlay } = setUp();
  await quiet(0);
  service.updateSettings({ temperature: { value: 25, precision: 1 } });
  await quiet(1500);
  service.updateSettings({ fanLevel: 'LEVEL3' });
  service.updateSettings({ verticalSwing: 'ON' });
  // The wait starts anew with each change: 3499 ms have passed since the first one here, but 1999
  // ms since the last, so nothing may be sent yet. One more millisecond completes the two seconds.
  await quiet(1999);
  expect(updateOverlay).not.toHaveBeenCalled();
  await quiet(1);
  const setting = { ...COOLING, temperature: { value: 25, precision: 1 }, fanLevel: 'LEVEL3', verticalSwing: 'ON' };
  const overlay = { setting, termination: { typeSkillBasedApp: 'NEXT_TIME_BLOCK' } };
  expect(updateOverlay.mock.calls).toEqual([[3, overlay]]);
  // The request is out and no answer has come in, so the service still counts as loading.
  expect(service.isLoading()).toBe(true);
});

it('sends nothing for a change that is taken back', async () => {
  const { service, updateOverlay } = setUp();
  // Both changes fall into one waiting period and end at the stored 'OFF', which leaves no
  // difference to send.
  service.updateSettings({ verticalSwing: 'ON' });
  service.updateSettings({ verticalSwing: 'OFF' });
  await quiet();
  expect(updateOverlay).not.toHaveBeenCalled();
});

it('sends a change that is taken back while its request runs', async () => {
  const { service, updateOverlay } = setUp();
  service.updateSettings({ verticalSwing: 'ON' });
  await quiet();
  // The store still says 'OFF' because no answer has arrived. Comparing with it alone would
  // swallow this change and leave the room at the 'ON' already sent.
  service.updateSettings({ verticalSwing: 'OFF' });
  await quiet();
  expect(updateOverlay.mock.calls.map(([, { setting }]) => setting.verticalSwing)).toEqual(['ON', 'OFF']);
});

it('holds a change back until the next one joins it, also through a refresh', async () => {
  const { service, shown, entities, updateOverlay } = setUp();
  service.updateSettings({ fanLevel: 'LEVEL3' });
  // Stops the countdown but keeps the change, which stays on screen and goes out with the next
  // one.
  service.cancelSettingsUpdate();
  await quiet(5000);
  // The refresh still carries LEVEL1. As no request is running, it must not replace the LEVEL3
  // that is held back.
  entities.next(entity(COOLING));
  expect([updateOverlay.mock.calls, shown()?.setting.fanLevel]).toEqual([[], 'LEVEL3']);
  service.updateSettings({ verticalSwing: 'ON' });
  await quiet();
  expect(updateOverlay.mock.calls[0][1].setting).toMatchObject({ fanLevel: 'LEVEL3', verticalSwing: 'ON' });
});

it('shows the stored room again after a failed update', async () => {
  const { service, shown, answer } = setUp();
  service.updateSettings({ fanLevel: 'LEVEL3' });
  await quiet();
  expect([shown()?.setting.fanLevel, service.isLoading()]).toEqual(['LEVEL3', true]);
  // Emits the old setting while a request runs. That ends the loading and drops the change, so
  // LEVEL3 gives way to the stored LEVEL1.
  answer(COOLING);
  expect([shown()?.setting.fanLevel, service.isLoading()]).toEqual(['LEVEL1', false]);
});

// Starting from COOLING, a change to FAN drops temperature and swing, which that mode does not
// list, and keeps LEVEL1, which it does. Switching off leaves just mode and power.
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
  const { service, shown, answer } = setUp();
  service.updateSettings({ temperature: { value: 26, precision: 1 }, fanLevel: 'LEVEL2' });
  await quiet();
  service.updateSettings({ power: 'OFF' });
  await quiet();
  // The answer holds nothing but the power, so mode, 26 degrees and LEVEL2 must come from the
  // changes made before the switch-off.
  answer(OFF);
  expect(shown()?.setting).toMatchObject({
    power: 'OFF',
    mode: 'COOL',
    temperature: { value: 26 },
    fanLevel: 'LEVEL2',
  });
});

it('brings back what ran until the switch-off, whoever had set it', async () => {
  const { service, answer, updateOverlay } = setUp();
  const theirs: ZoneSetting = { ...COOLING, fanLevel: 'LEVEL3', verticalSwing: 'ON' };
  // Arrives without a change made through the service, as if set elsewhere. Switching on must then
  // send LEVEL3 and swing 'ON', not the values the test started with.
  answer(theirs);
  answer(OFF);
  service.updateSettings({ power: 'ON' });
  await quiet();
  expect(updateOverlay.mock.calls[0][1].setting).toEqual(theirs);
});

it('keeps the time that a running timer has left', async () => {
  const { service, entities, updateOverlay } = setUp();
  // Of 3600 seconds, 900 are left. The new overlay has to run for 900, since sending the full
  // duration would start the timer afresh with every change.
  const termination = { typeSkillBasedApp: 'TIMER', durationInSeconds: 3600, remainingTimeInSeconds: 900 } as const;
  entities.next(entity(COOLING, { overlay: { setting: COOLING, termination } }));
  service.updateSettings({ fanLevel: 'LEVEL3' });
  await quiet();
  expect(updateOverlay.mock.calls[0][1].termination).toEqual({ typeSkillBasedApp: 'TIMER', durationInSeconds: 900 });
});

it('sends the mode on screen although the schedule has taken over under the finger', async () => {
  // The swing is cleared because HEAT does not list one in the capabilities.
  const heating: ZoneSetting = { ...COOLING, mode: 'HEAT', fanLevel: 'LEVEL2', verticalSwing: undefined };
  const { service, entities, updateOverlay } = setUp(heating);
  service.touch(true);
  // The room turns to COOL between touch(true) and touch(false). The temperature was chosen while
  // HEAT was on screen, so it must be sent with HEAT.
  entities.next(entity(COOLING));
  await quiet(0);
  TestBed.inject(TemperatureInputService).updateTemperature(26);
  service.touch(false);
  await quiet();
  expect(updateOverlay.mock.calls[0][1].setting).toMatchObject({ mode: 'HEAT', temperature: { value: 26 } });
});

it('asks once for newer capabilities when the room does what they do not know', () => {
  // No mode lists horizontalSwing, so the capabilities count as outdated: they are requested for
  // room 3, and nothing is shown until an answer comes.
  const { shown, entities, stored, loadZoneCapability } = setUp({ ...COOLING, horizontalSwing: 'MID' });
  expect([loadZoneCapability.mock.calls, shown()]).toEqual([[[ID]], undefined]);
  // The content is the same but the object is new, which is enough to count as an answer. The room
  // is then shown even though the swing is still unknown.
  stored.next([{ id: ID, zoneCapabilities: { ...CAPABILITIES } }]);
  expect(shown()?.id).toBe(ID);
  entities.next(entity({ ...COOLING, horizontalSwing: 'MID' }));
  // Another emission with the same unknown swing must not ask again, or each refresh would cause a
  // further request.
  expect(loadZoneCapability).toHaveBeenCalledOnce();
});
