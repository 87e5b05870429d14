/*
 * Checks how the schedule service saves a week that may have changed elsewhere, or whose answer
 * gets lost. Requests are answered by hand in the order the service makes them: a save first reads
 * the week, then puts the whole of it, and after a failure reads it again. The setup loads a
 * default heating week, so each test starts from a finished load.
 */
import { TestBed } from '@angular/core/testing';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { heatPumpWith } from '../../../testing/heat-pump';
import { HeatPumpSchedule, HeatPumpScheduleBlock } from '../../core/heat-pump/heat-pump-schedule';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { DEFAULT_HEATING_TARGET_SCHEDULE, celsius, fallbackBlock } from './default-schedules';
import { HeatPumpScheduleService } from './heat-pump-schedule.service';

const HEATING = '/heatPump/heating';
const LOST = { status: 504, statusText: 'lost' };
const range = { supported: true, valueType: 'TEMPERATURE_C', min: 10, max: 25, step: 0.5 };
/**
 * Target is supported and custom is not, because the service treats a week as unusable when both
 * are.
 */
const schedule = {
  targetSetpointValue: range,
  customSetpointValue: { ...range, supported: false },
  fallbackSetpointValue: range,
  maxNonFallbackBlocksPerDay: 3,
  minBlockLengthInMinutes: 15,
};

const target = (start: string, end: string): HeatPumpScheduleBlock => ({
  start,
  end,
  setpoint: { setpointType: 'TARGET' },
});
const weekWith = (changes: Partial<HeatPumpSchedule>) => ({ ...DEFAULT_HEATING_TARGET_SCHEDULE, ...changes });
/** The home is asked for the week. After a failure that happens a moment later. */
async function answer(week: HeatPumpSchedule): Promise<void> {
  // Waiting for a timer lets pending promise callbacks run first, so that the request exists by
  // the time it is looked up.
  await new Promise((resolve) => setTimeout(resolve));
  requestTo(`GET ${HEATING}`).flush({ schedule: week, capabilities: { schedule } });
}

let service: HeatPumpScheduleService;

beforeEach(async () => {
  TestBed.configureTestingModule({
    providers: [
      provideCoreStoreForTests(),
      HeatPumpScheduleService,
      { provide: PersistedStorageService, useValue: {} },
    ],
  });
  service = TestBed.inject(HeatPumpScheduleService);
  // Sets off both requests answered below, the one for the heat pump and the one for its week.
  service.init('HEATING');
  requestTo('GET /heatPump').flush(heatPumpWith());
  await answer(DEFAULT_HEATING_TARGET_SCHEDULE);
});

it('changes the week as it is now, and shows what holds after a lost answer', async () => {
  // Stands for a change made elsewhere: it is missing from the loaded week and turns up only in
  // the read before the save. The body sent must contain it next to the new 22 degrees.
  const sunday = [fallbackBlock('00:00', '24:00')];
  const saved = service.updateHeatPumpSchedule(() => ({ targetSetpointValue: celsius(22) }));
  await answer(weekWith({ sunday }));
  const put = requestTo(`PUT ${HEATING}/schedule`);
  expect(put.request.body).toEqual(weekWith({ sunday, targetSetpointValue: celsius(22) }));
  put.flush(null, LOST);
  await answer(put.request.body as HeatPumpSchedule);
  // The save counts as failed since its answer was lost, yet 22 is shown because the read
  // afterwards found it stored.
  expect([await saved, service.targetTemperature()?.value]).toEqual([false, 22]);
});

it('a week that cannot be read is not changed, and the user is told', async () => {
  const saved = service.updateHeatPumpSchedule(() => ({ targetSetpointValue: celsius(22) }));
  requestTo(`GET ${HEATING}`).flush(null, LOST);
  await answer(DEFAULT_HEATING_TARGET_SCHEDULE);
  // No week was sent, so the target is back at the 20 of the default week.
  expect([await saved, service.targetTemperature()?.value]).toEqual([false, 20]);
  expect(TestBed.inject(ErrorModalService).showHttpErrorModal).toHaveBeenCalledOnce();
});

it('puts a block into the day as it is now, and a second attempt in the place of the first', async () => {
  service.editDayDetails('monday');
  // Needs the weekday set by the line before, and finds the block by its start in the week shown
  // at that moment.
  service.editScheduleBlock('06:00');
  const sentMonday = async (now: HeatPumpScheduleBlock[], isLost: boolean) => {
    await answer(weekWith({ monday: now }));
    const put = requestTo(`PUT ${HEATING}/schedule`);
    const { monday } = put.request.body as HeatPumpSchedule;
    put.flush(null, isLost ? LOST : undefined);
    await answer(weekWith({ monday }));
    return monday;
  };
  // The day has gained a block from 00:00 to 01:00 since it was opened. It has to survive, while
  // the opened 06:00 block moves to 04:00 and the fallback before it shrinks to 01:00 to 04:00.
  const theirs = [target('00:00', '01:00'), fallbackBlock('01:00', '06:00'), target('06:00', '24:00')];
  void service.saveBlock(target('04:00', '22:00'));
  const first = await sentMonday(theirs, true);
  expect(first).toEqual([
    target('00:00', '01:00'),
    fallbackBlock('01:00', '04:00'),
    target('04:00', '22:00'),
    fallbackBlock('22:00', '24:00'),
  ]);
  // The block was not opened anew, so the service still remembers the lost attempt. The block from
  // 04:00 to 22:00 is replaced by this one instead of staying beside it, and the fallback grows to
  // 08:00.
  void service.saveBlock(target('08:00', '22:00'));
  expect(await sentMonday(first, false)).toEqual([
    target('00:00', '01:00'),
    fallbackBlock('01:00', '08:00'),
    target('08:00', '22:00'),
    fallbackBlock('22:00', '24:00'),
  ]);
});
