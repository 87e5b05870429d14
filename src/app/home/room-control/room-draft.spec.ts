/*
 * Runs a room's draft against the real slider, countdown, changes and store, on a fake clock and
 * with requests that the tests answer by hand. `setUp` loads one room into the store, records in
 * `asked` what reaches the facade, and opens a panel on it. Tests then act through the panel, let
 * time go by with `pass`, and compare what was asked with what the draft or slider shows. The
 * tests at the end cover what is shown while requests are out, and the rule for what counts as a
 * change.
 */
import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { Store } from '@ngrx/store';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { Home } from '../../core/home/home';
import { HomeActions } from '../../core/home/home.actions';
import { Room } from '../../core/rooms/room';
import { RoomActions } from '../../core/rooms/room.actions';
import { RoomFacade } from '../../core/rooms/room.facade';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { Overlay, ZoneSetting } from '../../core/zones/zone';
import { TerminationTimeService } from '../manual-control/termination-time.service';
import { QuickActionsService } from '../quick-actions/quick-actions.service';
import { isSettingChange } from './overlay-draft';
import { RoomDraft } from './room-draft';
import { TemperatureInputService } from './temperature-input.service';

const on = (value: number, isBoost = false): ZoneSetting => ({
  type: 'HEATING',
  power: 'ON',
  temperature: { value, precision: 0.1 },
  isBoost,
});
const off: ZoneSetting = { type: 'HEATING', power: 'OFF' };
const FOLLOWS_SCHEDULE = {
  id: 1,
  type: 'HEATING',
  setting: on(21),
  temperatureScale: { min: 5, max: 25, step: 0.1 },
  link: { state: 'ONLINE' },
  nextTimeBlock: { start: '2025-03-15T16:00:00Z' },
} as Room;
/**
 * The 22 stands in the overlay alone. The room's own setting stays at 21 unless a case sets it
 * too, and the draft sends the room's setting: that is why ending `timer(900)` by hand asks for
 * 21.
 */
const timer = (remainingTimeInSeconds: number): Overlay => ({
  setting: on(22),
  termination: { typeSkillBasedApp: 'TIMER', remainingTimeInSeconds },
});

async function setUp(room: Partial<Room> = {}) {
  // The clock stands at 10:00 and the next block starts at 16:00, so a change until the next block
  // has 21600 seconds to run.
  vi.useFakeTimers({ now: new Date('2025-03-15T10:00:00Z') });
  const storage = { getItem: async () => undefined, setItem: () => undefined };
  TestBed.configureTestingModule({
    providers: [provideCoreStoreForTests(), { provide: PersistedStorageService, useValue: storage }],
  });
  const asked: unknown[] = [];
  TestBed.inject(Store).dispatch(HomeActions.dataLoaded({ home: { id: 7, zonesCount: 1 } as Home }));
  const rooms = TestBed.inject(RoomFacade);
  const store = TestBed.inject(Store);
  // Gives the store a whole new record, so `tell({})` also takes away an overlay reported earlier.
  // The timestamp comes from the fake clock; the rest of a timer counts from there.
  const tell = (more: Partial<Room>): void => {
    const roomState = { ...FOLLOWS_SCHEDULE, roomResolvedTimestamp: new Date(), ...more };
    store.dispatch(RoomActions.allDataLoaded({ rooms: [roomState] }));
  };
  // Bound before the spy takes its place: calling `rooms.updateOverlay` from inside the mock would
  // call the mock again.
  const updateOverlay = rooms.updateOverlay.bind(rooms);
  vi.spyOn(rooms, 'updateOverlay').mockImplementation((id, overlay) => {
    const { typeSkillBasedApp, durationInSeconds } = overlay.termination;
    // Filtering leaves out a missing duration, so an end without one gives two entries, such as 24
    // and the type.
    asked.push([overlay.setting.temperature?.value ?? 'OFF', typeSkillBasedApp, durationInSeconds].filter(Boolean));
    updateOverlay(id, overlay);
  });
  const cancelOverlay = rooms.cancelOverlay.bind(rooms);
  vi.spyOn(rooms, 'cancelOverlay').mockImplementation((id) => {
    asked.push('RESUME');
    cancelOverlay(id);
  });
  tell(room);

  const open = async () => {
    const route = { snapshot: { paramMap: convertToParamMap({ zoneId: 1 }) } };
    // Draft, slider and countdown belong to this injector and end with it, as in a real panel. The
    // store and the room's changes come from the parent, so a second panel finds what the first
    // one asked for.
    const panel = createEnvironmentInjector(
      [RoomDraft, TemperatureInputService, TerminationTimeService, { provide: ActivatedRoute, useValue: route }],
      TestBed.inject(EnvironmentInjector),
    );
    const draft = panel.get(RoomDraft);
    const slider = panel.get(TemperatureInputService);
    // The value has to be set between press and release, as the release reads the slider to ask
    // for it.
    const slide = async (value: number) => {
      draft.touch(true);
      slider.updateTemperature(value);
      draft.touch(false);
      await pass(0);
    };
    // Lets the draft set up the slider and read the default end, which arrives through a promise.
    // Until then the draft would ask for a timer of 3600 seconds.
    await pass(0);
    return { draft, slide, slider, close: () => panel.destroy(), shown: () => slider.temperature()?.value };
  };
  return { asked, open, tell, ...(await open()) };
}

/**
 * The first tick runs waiting effects, so that timers they start are there before the clock moves.
 * The second one shows what timers and promises have changed. Even 0 ms lets settled promises go
 * on.
 */
async function pass(ms: number): Promise<void> {
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(ms);
  TestBed.tick();
}

type Panel = Awaited<ReturnType<typeof setUp>>;
const BROKEN = { status: 500, statusText: 'broken' };
const MANUAL = { type: 'MANUAL', duration: NaN } as const;
const NEXT_BLOCK = 'NEXT_TIME_BLOCK';

// Each row has a name, what differs from the room on schedule, the user's actions, and the
// requests expected in order. Slider values wait 1500 ms and replace each other; a chosen end or a
// resumed schedule goes out at once. A pause of 500 ms is thus too short to send a slider value.
it.each<[string, Partial<Room>, (panel: Panel) => Promise<unknown>, unknown[]]>([
  ['the last of several values', {}, async ({ slide }) => [await slide(23), await slide(24)], [[24, NEXT_BLOCK]]],
  ['nothing that is taken back', {}, async ({ slide }) => [await slide(24), await slide(21)], []],
  [
    'what is taken back while it is on its way',
    {},
    async ({ slide }) => [await slide(24), await pass(1500), await slide(21)],
    [
      [24, NEXT_BLOCK],
      [21, NEXT_BLOCK],
    ],
  ],
  [
    'what is taken back after a failure, as that may have been carried out',
    {},
    async ({ slide }) => {
      await slide(24);
      await pass(1500);
      requestTo('PUT /zones/1/overlay').flush(null, BROKEN);
      requestTo('GET /zones/1/state').flush(null, BROKEN);
      // 23 is replaced within its quiet time and never sent. 21 equals the stored value, but `ask`
      // drops such a value only once the change is settled.
      await slide(23);
      await slide(21);
    },
    [
      [24, NEXT_BLOCK],
      [21, NEXT_BLOCK],
    ],
  ],
  [
    'a running timer with the time it has left',
    { overlay: timer(900) },
    ({ slide }) => slide(24),
    [[24, 'TIMER', 900]],
  ],
  [
    'a temperature along with the end that is chosen next',
    { overlay: timer(900) },
    async ({ draft, slide }) => [await slide(24), draft.endWith(MANUAL)],
    [[24, 'MANUAL']],
  ],
  [
    'the chosen end along with the next temperature',
    { overlay: timer(900) },
    async ({ draft, slide }) => [draft.endWith(MANUAL), await pass(500), await slide(24)],
    [
      [21, 'MANUAL'],
      [24, 'MANUAL'],
    ],
  ],
  [
    'the chosen end along with a temperature that is set before the next redraw',
    { overlay: timer(900) },
    ({ draft, slide }) => (draft.endWith(MANUAL), slide(24)),
    [
      [21, 'MANUAL'],
      [24, 'MANUAL'],
    ],
  ],
  [
    'what was on screen when a timer has run out under the hand, with an end of its own',
    { setting: on(22), overlay: timer(2) },
    async ({ draft, tell }) => {
      draft.touch(true);
      // After 3 seconds the timer of 2 is over, so the release takes the default end in place of
      // the timer's rest. The report of 21 does not reach the held record, which keeps 22.
      await pass(3000);
      tell({});
      await pass(0);
      draft.touch(false);
    },
    [[22, NEXT_BLOCK]],
  ],
  [
    'the temperature on screen with the end that is chosen while its timer runs out',
    { setting: on(22), overlay: timer(2) },
    async ({ draft, tell }) => {
      // Sets the signal directly, because `touch(false)` would also ask for the slider's value and
      // blur what `endWith` sends.
      draft.isTouched.set(true);
      await pass(3000);
      tell({});
      await pass(0);
      draft.endWith({ type: 'TIMER', duration: 4500 });
      draft.isTouched.set(false);
    },
    [[22, 'TIMER', 4500]],
  ],
  [
    'no rest of a timer that the user has ended',
    { overlay: timer(900) },
    async ({ draft, slide }) => [draft.resumeSchedule(), await pass(500), await slide(24)],
    ['RESUME', [24, NEXT_BLOCK]],
  ],
  [
    'a temperature although the window is reported open next',
    {},
    async ({ draft, slide }) => [await slide(24), draft.setOpenWindow(true)],
    [[24, NEXT_BLOCK]],
  ],
  [
    'no temperature after the schedule that was resumed later',
    { overlay: timer(900) },
    async ({ draft, slide }) => [await slide(24), draft.resumeSchedule()],
    ['RESUME'],
  ],
])('sends %s', async (_, room, act, expected) => {
  const panel = await setUp(room);
  await act(panel);
  // Outlasts the quiet time, so an empty list means that a change was dropped and not that it is
  // still waiting.
  await pass(5000);
  expect(panel.asked).toEqual(expected);
});

it('sends at once when the panel closes, and the next panel shows it until it is known what holds', async () => {
  const { asked, open, slide, close } = await setUp();
  await slide(24);
  close();
  // No time has passed since closing: destroying the panel sends the waiting change itself.
  expect(asked).toEqual([[24, NEXT_BLOCK]]);
  const { shown } = await open();
  expect(shown()).toBe(24);
  requestTo('PUT /zones/1/overlay').flush({}, BROKEN);
  await pass(0);
  // A failed request does not tell whether the room took the value, so 24 stays until loading the
  // state has failed as well. Then the stored 21 holds again.
  expect(shown()).toBe(24);
  requestTo('GET /zones/1/state').flush({}, BROKEN);
  await pass(0);
  expect(shown()).toBe(21);
});

it('lets no report move the slider under the finger', async () => {
  const { draft, slider, shown, tell } = await setUp();
  draft.touch(true);
  slider.updateTemperature(24);
  tell({ setting: on(19) });
  await pass(0);
  // The record is held at 21 under the finger, so the slider is not set up anew for 19; `live`
  // lays the slider's 24 over it.
  expect([shown(), draft.live()?.setting.temperature?.value]).toEqual([24, 24]);
});

it('shows the room as off while its heating is being paused for an open window', async () => {
  const { draft, slide } = await setUp({ openWindowDetected: true });
  await slide(24);
  draft.setOpenWindow(true);
  // The record is worked out when read, so the checks right after an answer need no tick.
  const shown = () => [draft.record()?.setting.power, !!draft.record()?.openWindow, draft.isLoading()];
  expect(shown()).toEqual(['OFF', true, true]);
  requestTo('PUT /zones/1/overlay').flush(null);
  await pass(4000);
  expect(shown()).toEqual(['OFF', true, true]);
  requestTo('POST /zones/1/state/openWindow/activate').flush(null, BROKEN);
  expect(shown()).toEqual(['OFF', true, true]);
  requestTo('GET /zones/1/state').flush(null, BROKEN);
  expect(shown()).toEqual(['ON', false, false]);
});

it('gives way to "All off"', async () => {
  const { asked, draft, slide, shown } = await setUp();
  await slide(24);
  TestBed.inject(QuickActionsService).switchAllRoomsToOff([FOLLOWS_SCHEDULE]);
  await pass(5000);
  // The waiting 24 is never sent. Off puts the slider on 4, below the scale's minimum of 5.
  expect([asked, draft.record()?.setting.power, shown()]).toEqual([[], 'OFF', 4]);
});

// Temperatures count only if both settings are on and the new one has a temperature: in the last
// row 0 against none is no change. Leaving a boost counts even from 21 to 21.
it.each([
  ['off stays off', off, off, false],
  ['off to on', off, on(21), true],
  ['on to off', on(21), off, true],
  ['the same temperature', on(21), on(21), false],
  ['another temperature', on(21), on(21.5), true],
  ['out of a boost at the same temperature', on(21, true), on(21), true],
  ['on where only on and off count', on(0), { ...on(1), temperature: undefined }, false],
])('tells what is worth sending: %s', (_, before, after, expected) => {
  expect(isSettingChange(before, after)).toBe(expected);
});
