/*
 * Checks that an edit reads the day again before writing it: the held day switches at 06:00, the
 * fresh answer at 09:00, and the block is cut to 02:00.
 */
import { TestBed } from '@angular/core/testing';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { SmartScheduleDhwStateService } from './smart-schedule-dhw-state.service';

const PATH = '/programmer/domesticHotWater/schedule';

it('changes a block of the day as it is now, not as it was when the page opened', () => {
  TestBed.configureTestingModule({ providers: [provideCoreStoreForTests()] });
  const state = TestBed.inject(SmartScheduleDhwStateService);
  // Answers the pending GET with two blocks that meet at the given time and fill the day, so a
  // request must already be open when this is called.
  const answer = (end: string): void => {
    const on = { start: '00:00', end, dayType: 'MONDAY', power: 'ON' };
    const off = { start: end, end: '24:00', dayType: 'MONDAY', power: 'OFF' };
    requestTo(`GET ${PATH}`).flush({ schedule: [on, off] });
  };
  state.loadData();
  answer('06:00');
  const [on] = state.blocksOf('MONDAY');
  state.updateScheduleBlock({ ...on, setting: { type: 'HOT_WATER', power: 'OFF' }, end: '02:00' });
  // This answers the read that the update itself starts; the PUT is expected only after it.
  answer('09:00');
  expect(requestTo(`PUT ${PATH}`).request.body).toEqual({
    dayType: 'MONDAY',
    daySchedule: [
      { start: '00:00', end: '02:00', power: 'OFF' },
      { start: '02:00', end: '24:00', power: 'OFF' },
    ],
  });
});
