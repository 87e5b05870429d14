/*
 * Runs the facade, the effects and the slice together on a store for tests, with
 * ScheduleApiService replaced by mocks. Before each test room 1 is loaded, which ends at once
 * because its mock answers synchronously. Saves of a day answer through the subjects in `answers`,
 * so a test decides when and in which order they end. `schedule` follows the slice through a
 * subscription and can be read right after each step.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Observable, Subject, defer, of, throwError } from 'rxjs';
import { provideCoreStoreForTests } from '../../../testing/core-store';
import { ErrorModalService } from '../http/error-modal.service';
import { RoomStateRefreshService } from '../rooms/room-state.refresher';
import { AwayConfiguration, BlockDayType, RoomScheduleData, ScheduleBlock, SmartScheduleSetup } from './schedule';
import { ScheduleApiService } from './schedule-api.service';
import { SmartScheduleActions } from './smart-schedule.actions';
import { SmartScheduleFacade } from './smart-schedule.facade';
import { SmartScheduleSlice, selectSmartScheduleState } from './smart-schedule.slice';

const block = (dayType: BlockDayType, start: string) =>
  ({ dayType, start, setting: { type: 'HEATING' } }) as ScheduleBlock;
/**
 * Two of these schedules differ only in the id of the room, so that id tells whose schedule the
 * store holds.
 */
const scheduleOf = (id: number): RoomScheduleData =>
  ({
    room: { id },
    activeScheduleId: 2,
    activeScheduleBlocks: [block('MONDAY', '01:00'), block('SATURDAY', '02:00')],
    awayConfiguration: {},
  }) as RoomScheduleData;

const loadScheduleDataForRoom = vi.fn((id: number) => of(scheduleOf(id)));
/**
 * Looks into `answers` when it is called, so it finds the subjects that were made for the running
 * test.
 */
const updateBlocks = vi.fn((_room, _timetable, dayType: BlockDayType) => answers[dayType]);
/**
 * These subjects never emit, so a saved away setting stays on its way and a second one has to
 * wait.
 */
const updateAwayConfiguration = vi.fn(() => new Subject());
/**
 * Answers at once, so the read before a change is over when the facade call returns.
 */
const loadActiveScheduleBlocks = vi.fn((): Observable<ScheduleBlock[]> => of([]));
const loadAwayConfiguration = vi.fn((): Observable<Partial<AwayConfiguration>> => of({}));
let answers: Record<string, Subject<ScheduleBlock[]>>;
let facade: SmartScheduleFacade;
let schedule: SmartScheduleSlice;

beforeEach(() => {
  answers = { MONDAY: new Subject(), SUNDAY: new Subject() };
  const api = {
    loadScheduleDataForRoom,
    loadActiveScheduleBlocks,
    loadAwayConfiguration,
    updateBlocks,
    updateAwayConfiguration,
  };
  TestBed.configureTestingModule({
    providers: [
      provideCoreStoreForTests(),
      { provide: ScheduleApiService, useValue: { ask: (request: (known: typeof api) => unknown) => request(api) } },
    ],
  });
  facade = TestBed.inject(SmartScheduleFacade);
  TestBed.inject(Store)
    .select(selectSmartScheduleState)
    .subscribe((value) => (schedule = value));
  facade.loadScheduleDataForRoom(1);
});

/**
 * Goes past the facade straight to the store. The id 'own' is there to show that it does not reach
 * the API.
 */
const save = (dayType: BlockDayType): void => {
  const blocks = [{ ...block(dayType, '00:00'), id: 'own' }];
  TestBed.inject(Store).dispatch(
    SmartScheduleActions.updateActiveScheduleBlocks({ roomId: 1, activeScheduleId: 2, dayType, blocks }),
  );
};

it('saves the blocks of two days side by side, without the ids that only the client knows', () => {
  save('MONDAY');
  save('SUNDAY');
  expect(updateBlocks).toHaveBeenCalledWith(1, 2, 'MONDAY', [block('MONDAY', '00:00')]);

  // Sunday answers first although Monday was saved first. Neither save may end the other, because
  // they concern different days.
  answers['SUNDAY'].next([block('SUNDAY', '07:00')]);
  answers['MONDAY'].next([block('MONDAY', '06:00')]);
  expect(schedule.isUpdating).toBe(false);
  // An answer replaces the blocks of its own day and puts the new ones at the end. Monday 01:00 is
  // gone, Saturday stays as it was loaded, and the order is that of the answers.
  expect(schedule.activeScheduleBlocks).toEqual([
    block('SATURDAY', '02:00'),
    { ...block('SUNDAY', '07:00'), id: expect.any(String) },
    { ...block('MONDAY', '06:00'), id: expect.any(String) },
  ]);
});

it('changes a day and the away settings as they are now, not as they were when the page opened', () => {
  const at = (start: string, end: string, temperature: number): ScheduleBlock => ({
    ...{ dayType: 'MONDAY', start, end },
    setting: { type: 'HEATING', power: 'ON', temperature },
  });
  // Meanwhile the stored day has got a block of 12 degrees until 06:00, which the editor has not
  // seen.
  loadActiveScheduleBlocks.mockReturnValueOnce(of([at('00:00', '06:00', 12), at('06:00', '00:00', 20)]));
  const seen = { ...at('06:00', '00:00', 20), id: 'monday-0600' };
  // `at` gives no id, so the edited block keeps that of `seen` and can be found. It changes from
  // 20 to 22 degrees, and the unseen block must be sent along with it.
  facade.editBlockInActiveSchedule({ ...seen, ...at('06:00', '00:00', 22) }, [seen]);
  const changed = [at('00:00', '06:00', 12), at('06:00', '00:00', 22)];
  expect(updateBlocks).toHaveBeenLastCalledWith(1, 2, 'MONDAY', changed);
  answers['MONDAY'].next(changed);

  // The page knows neither the type nor the level. Both come from this read and must be in the
  // saved configuration beside the new temperature.
  loadAwayConfiguration.mockReturnValueOnce(of({ type: 'HEATING', preheatingLevel: 'LOW' }));
  facade.updateAwayConfiguration({ minimumAwayTemperature: 15 });
  const configuration = { type: 'HEATING', preheatingLevel: 'LOW', minimumAwayTemperature: 15 };
  expect(updateAwayConfiguration).toHaveBeenLastCalledWith(1, configuration);
});

it('asks for the rooms at once after a change, because their settings follow from it', () => {
  const refreshSoon = vi.spyOn(TestBed.inject(RoomStateRefreshService), 'refreshSoon');
  save('MONDAY');
  // A refresh at this point could still bring the old settings, as the save has not been answered.
  expect(refreshSoon).not.toHaveBeenCalled();
  answers['MONDAY'].next([block('MONDAY', '06:00')]);
  expect(refreshSoon).toHaveBeenCalledOnce();
});

it('keeps late answers to the changes of one room out of the schedule of the next', () => {
  save('MONDAY');
  // Room 3 takes the place of room 1 in the store while the Monday save of room 1 is still open.
  facade.loadScheduleDataForRoom(3);
  answers['MONDAY'].next([block('MONDAY', '06:00')]);
  expect(schedule).toMatchObject(scheduleOf(3));
});

it('sends the last away setting of a room before it holds the next one', () => {
  facade.updateAwayConfiguration({ type: 'HEATING' });
  facade.updateAwayConfiguration({ preheatingLevel: 'MEDIUM' });
  // The first setting has no answer yet, so the second one is still waiting. Opening another room
  // must send it, together with the first, instead of dropping it.
  facade.loadScheduleDataForRoom(3);
  expect(updateAwayConfiguration).toHaveBeenLastCalledWith(1, { type: 'HEATING', preheatingLevel: 'MEDIUM' });
});

it('sends an away setting that waits for the one before it when the page goes', () => {
  facade.updateAwayConfiguration({ type: 'HEATING' });
  facade.updateAwayConfiguration({ preheatingLevel: 'MEDIUM' });
  expect(updateAwayConfiguration).toHaveBeenLastCalledWith(1, { type: 'HEATING' });
  // Nothing can be sent once the page has gone, so the waiting setting must leave during this
  // event.
  window.dispatchEvent(new Event('pagehide'));
  expect(updateAwayConfiguration).toHaveBeenLastCalledWith(1, { type: 'HEATING', preheatingLevel: 'MEDIUM' });
});

it('loads the schedule again after a change that was saved meanwhile', () => {
  const old = new Subject<RoomScheduleData>();
  const loads: Observable<RoomScheduleData>[] = [old, of(scheduleOf(1))];
  // `defer` takes the next entry on each subscription: the first attempt never answers, and the
  // second brings the schedule at once.
  loadScheduleDataForRoom.mockReturnValueOnce(defer(() => loads.shift()!));
  facade.loadScheduleDataForRoom(1);
  save('MONDAY');
  answers['MONDAY'].next([block('MONDAY', '06:00')]);
  // The first attempt must have been left, as its answer could be older than the saved Monday. The
  // load ends with the second one.
  expect([old.observed, schedule.isLoading]).toEqual([false, false]);
});

it.each<[string, () => unknown]>([
  ['a room with other schedule days', () => facade.updateActiveSchedule(1, 0)],
  ['early start', () => facade.updateEarlyStart(1, true)],
  ['a new block', () => facade.addBlockToActiveSchedule(block('MONDAY', '03:00'), [])],
  ['a changed block', () => save('MONDAY')],
  ['an away setting', () => facade.updateAwayConfiguration({ preheatingLevel: 'MEDIUM' })],
  ['a copy', () => facade.copyScheduleToRooms(1, [3])],
  ['the first schedule', () => facade.saveSmartScheduleSetup(1, {} as SmartScheduleSetup)],
])('says so when the home refuses %s, and keeps what it had', (_, change) => {
  const before = schedule;
  // Fails every request, whichever API method it would have used. A reload after the failure meets
  // the same error and must not open a second dialog.
  vi.spyOn(TestBed.inject(ScheduleApiService), 'ask').mockReturnValue(
    throwError(() => new HttpErrorResponse({ status: 500 })),
  );
  change();
  expect(TestBed.inject(ErrorModalService).showHttpErrorModal).toHaveBeenCalledOnce();
  // The slice must come out as it went in, and not stay busy.
  expect(schedule).toEqual({ ...before, isUpdating: false });
});
