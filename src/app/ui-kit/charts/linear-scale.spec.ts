/*
 * Checks the numbers behind the charts: round ticks, scales in both directions and the path of a
 * smooth line.
 */
import { linePath } from './chart-paths';
import { linearScale, niceTicks } from './linear-scale';

// From 1100 to 2900 in 4 parts is 450 each, which rounds to steps of 500, so the first tick is
// 1500. A range without length has none.
it.each<[number, number, number, number[]]>([
  [0, 1, 4, [0, 0.2, 0.4, 0.6, 0.8, 1]],
  [-4.2, 31.7, 4, [0, 10, 20, 30]],
  [0, 0.33, 3, [0, 0.1, 0.2, 0.3]],
  [1100, 2900, 4, [1500, 2000, 2500]],
  [5, 5, 4, []],
])('marks %s to %s about %s times', (min, max, count, ticks) => {
  expect(niceTicks(min, max, count)).toEqual(ticks);
});

it('finds the value at a place, beyond its ends only when it is not clamped', () => {
  const [free, clamped] = [false, true].map((isClamped) => linearScale([10, 20], [0, 100], isClamped));
  expect([free(25), free.invert(-50)]).toEqual([150, 5]);
  expect([clamped(25), clamped.invert(-50), clamped.invert(50)]).toEqual([100, 10, 15]);
});

it('draws a smooth line that never swings beyond its points', () => {
  // The flat stretches must stay flat, and the curve must level out at 90.
  const points = [0, 0, 90, 90, 30].map((y, index) => ({ x: index * 30, y }));
  expect(linePath(points, true)).toBe('M0,0C10,0,20,0,30,0C40,0,50,90,60,90C70,90,80,90,90,90C100,90,110,60,120,30');
});
