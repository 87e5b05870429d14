import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { provideCoreStoreForTests } from '../../../testing/core-store';
import { BlockDayType, ScheduleBlock } from './schedule';
import { ScheduleApiService } from './schedule-api.service';
import { SmartScheduleActions } from './smart-schedule.actions';
import { SmartScheduleFacade } from './smart-schedule.facade';
import { SmartScheduleSlice, selectSmartScheduleState } from './smart-schedule.slice';

it('saves the blocks of two days side by side, without the ids that only the client knows', async () => {
  const answers: Record<string, Subject<ScheduleBlock[]>> = { MONDAY: new Subject(), SUNDAY: new Subject() };
  const updateBlocks = vi.fn((_room, _timetable, dayType: BlockDayType) => answers[dayType]);
  TestBed.configureTestingModule({
    providers: [provideCoreStoreForTests(), { provide: ScheduleApiService, useValue: { api: { updateBlocks } } }],
  });
  TestBed.inject(SmartScheduleFacade);
  const store = TestBed.inject(Store);
  let schedule: SmartScheduleSlice = {};
  store.select(selectSmartScheduleState).subscribe((value) => (schedule = value));

  const block = (dayType: BlockDayType, start: string) => ({ dayType, start }) as ScheduleBlock;
  const activeScheduleBlocks = [block('MONDAY', '01:00'), block('SATURDAY', '02:00')];
  store.dispatch(SmartScheduleActions.activeScheduleBlocksLoaded({ activeScheduleBlocks }));
  for (const dayType of ['MONDAY', 'SUNDAY'] as const) {
    const blocks = [{ ...block(dayType, '00:00'), id: 'own' }];
    store.dispatch(
      SmartScheduleActions.updateActiveScheduleBlocks({ roomId: 1, activeScheduleId: 2, dayType, blocks }),
    );
  }
  await vi.waitFor(() => expect(updateBlocks).toHaveBeenCalledTimes(2));
  expect(updateBlocks).toHaveBeenCalledWith(1, 2, 'MONDAY', [block('MONDAY', '00:00')]);

  answers['SUNDAY'].next([block('SUNDAY', '07:00')]);
  answers['MONDAY'].next([block('MONDAY', '06:00')]);
  expect(schedule.isUpdating).toBe(false);
  expect(schedule.activeScheduleBlocks).toEqual([
    block('SATURDAY', '02:00'),
    { ...block('SUNDAY', '07:00'), id: expect.any(String) },
    { ...block('MONDAY', '06:00'), id: expect.any(String) },
  ]);
});
