/*
 * Sends one list that a reducer cannot read and one that it can, and checks that the second is
 * stored.
 */
import { after } from '../../../testing/core-store';
import { HomeActions } from '../home/home.actions';
import { selectHeatingCircuits } from '../home/home.slice';

it('reports a record that the store cannot read, and takes the next one', async () => {
  const tasks: (() => void)[] = [];
  // Tasks are only collected, so the error can be thrown under control at the end.
  vi.stubGlobal('queueMicrotask', (task: () => void) => tasks.push(task));
  const [unreadable, heatingCircuits] = [null as never, [{ number: 1, driverSerialNo: 'KD1' }]];
  const actions = [unreadable, heatingCircuits].map((list) =>
    HomeActions.heatingCircuitsLoaded({ heatingCircuits: list }),
  );
  expect(await after(actions, selectHeatingCircuits)).toEqual(heatingCircuits);
  expect(tasks).toHaveLength(1);
  expect(tasks[0]).toThrow(TypeError);
});
