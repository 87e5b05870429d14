import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, NEVER, Observable, ReplaySubject, defer, map, of, throwError } from 'rxjs';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { HomeFacade } from '../../core/home/home.facade';
import { RoomFacade } from '../../core/rooms/room.facade';
import { provideCoreStoreForTests } from '../../../testing/core-store';
import { HomeActionToolbarComponent } from './home-action-toolbar.component';
import { BoostableZone, WendoQuickActionsService } from './wendo-quick-actions.service';

const heating = { id: 1, name: 'Bath', type: 'HEATING', link: { state: 'ONLINE' } };
const ZONES: BoostableZone[] = [{ id: 1, roomNames: ['Bath'], controllerSerialNumber: 'XU1' }];

interface Situation {
  skills?: string[];
  state?: object;
  rooms?: object[];
  zones?: Observable<BoostableZone[]>;
}

function setUp({ skills = [], state = { presence: 'HOME' }, rooms = [heating], zones = of(ZONES) }: Situation) {
  const rooms$ = new BehaviorSubject(rooms as (typeof heating & { openWindowDetected?: boolean })[]);
  const homeState$ = new ReplaySubject<object>(1);
  if (state) homeState$.next(state);
  const getBoostableZones = vi.fn(() => zones);
  const home = {
    home$: of({ skills, generation: 'LINE_LUMO', zonesCount: 1 }),
    homeState$,
    presenceLockChangeIsLoading$: of(false),
  };
  const roomFacade = {
    rooms$,
    onlineRooms$: rooms$.pipe(map((all) => all.filter(({ link }) => link.state === 'ONLINE'))),
    roomsWithOWD$: rooms$.pipe(map((all) => all.filter((room) => room.openWindowDetected))),
    isQuickActionExecuting$: of(false),
    isUpdating$: of(false),
  };
  TestBed.configureTestingModule({
    providers: [
      provideCoreStoreForTests(),
      { provide: HomeFacade, useValue: home },
      { provide: RoomFacade, useValue: roomFacade },
      { provide: FeatureEligibilityService, useValue: { isEligibleForGeofencing$: of(true) } },
      { provide: WendoQuickActionsService, useValue: { getBoostableZones: () => defer(getBoostableZones) } },
    ],
  });
  return { getBoostableZones };
}

function open() {
  const fixture = TestBed.createComponent(HomeActionToolbarComponent);
  const element = fixture.nativeElement as HTMLElement;
  TestBed.tick();
  return {
    names: () => Array.from(element.querySelectorAll('.name'), ({ textContent }) => textContent),
    text: () => element.textContent,
    placeholders: () => element.querySelectorAll('app-placeholder-quick-action').length,
  };
}

const openWindow = { ...heating, openWindowDetected: true };
const inHoliday = { ...heating, link: { state: 'OFFLINE' }, holidayMode: {} };
const bothAsked = { presence: 'AWAY', showHomePresenceSwitchButton: true, showSwitchToAutoGeofencingButton: true };

it.each<[string, Situation, string[]]>([
  ['a home on its schedule', {}, ['All off', 'Boost heating']],
  ['holiday mode in any room', { rooms: [openWindow, inHoliday], state: bothAsked }, ['End Holiday Mode']],
  [
    'an open window and a presence that the user sets',
    { rooms: [openWindow], state: bothAsked },
    ['Switch to home', 'Pause heating', 'All off', 'Boost heating'],
  ],
  [
    'the same with Sorvo',
    { rooms: [openWindow], state: bothAsked, skills: ['SORVO'] },
    ['Automatic presence', 'All off', 'Boost heating'],
  ],
  ['no room within reach', { rooms: [{ ...heating, link: { state: 'OFFLINE' } }] }, []],
])('offers what can be done: %s', (_, situation, expected) => {
  setUp(situation);
  expect(open().names()).toEqual(expected);
});

it('boosts all rooms when the zones cannot be loaded, and asks for them again next time', () => {
  const { getBoostableZones } = setUp({ zones: throwError(() => new Error('broken')) });
  expect(open().text()).toContain('For 30 minutes');
  open();
  expect(getBoostableZones).toHaveBeenCalledTimes(2);
});

it('asks once for zones that came', () => {
  const { getBoostableZones } = setUp({});
  expect(open().text()).not.toContain('For 30 minutes');
  open();
  expect(getBoostableZones).toHaveBeenCalledTimes(1);
});

it('does not wait for ever for a source that stays away', () => {
  vi.useFakeTimers();
  setUp({ zones: NEVER });
  const { names, placeholders } = open();
  expect([names(), placeholders()]).toEqual([[], 3]);
  vi.advanceTimersByTime(10_000);
  TestBed.tick();
  expect([names(), placeholders()]).toEqual([['All off', 'Boost heating'], 0]);
});
