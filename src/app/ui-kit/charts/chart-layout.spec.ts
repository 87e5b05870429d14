/*
 * Checks the numbers and paths of the chart layout without drawing anything. Each test overrides
 * parts of a small default spec, whose scale makes results easy to work out: one unit of x is 10
 * pixels, one unit of y is 5, and zero lies at 50.
 */
import { layOutChart } from './chart-layout';
import { ChartSpec, Column } from './chart-spec';

/** A plot of 100 by 100 pixels for x from 0 to 10 and y from -10 to 10. */
const layOut = (spec: Partial<ChartSpec>, textSize = 1) =>
  layOutChart(
    {
      label: 'Chart',
      height: 100,
      margin: { top: 0, bottom: 0 },
      x: { min: 0, max: 10 },
      y: [{ min: -10, max: 10, title: 'ct' }],
      series: [],
      ...spec,
    },
    100,
    'chart',
    textSize,
  );

describe('layOutChart', () => {
  // Expected are the top and the height. A 5 reaches from 25 down to the zero line at 50. Columns
  // are at least 3 pixels high, so the range from 4 to 4 spreads evenly around its place at 30,
  // from 28.5 to 31.5.
  it.each<[string, Partial<Column>, number[] | undefined]>([
    ['stands on zero', { y: 5 }, [25, 25]],
    ['hangs below zero', { y: -2 }, [50, 10]],
    ['shows a zero as a stub', { y: 0 }, [47, 3]],
    ['spans a range', { from: 2, y: 6 }, [20, 20]],
    ['keeps a narrow range around its value', { from: 4, y: 4 }, [28.5, 3]],
    ['leaves out what has no value', { y: null }, undefined],
    ['leaves out what is no number', { y: NaN }, undefined],
  ])('a column %s', (_, point, expected) => {
    const points = [{ x: 5, y: 0, color: 'red', ...point }];
    const [column] = layOut({ series: [{ kind: 'columns', id: 'a', width: { span: 1 }, points }] }).series[0].columns!;
    expect(column && [column.y, column.height].map((value) => +value.toFixed(1))).toEqual(expected);
    // A span of 1 is 10 pixels wide, centred on x = 5, which lies at 50.
    if (column) expect([column.x, column.width]).toEqual([45, 10]);
  });

  it('breaks a line and its area where a value is missing, on the axis of the series', () => {
    const points = [1, 2, null, 3, 4].map((y, x) => ({ x, y }));
    const { series } = layOut({
      y: [
        { min: -10, max: 10 },
        { min: 0, max: 4 },
      ],
      series: [{ kind: 'line', id: 'a', axis: 1, color: 'red', points, area: { from: 'red', to: 'blue' } }],
    });
    // On the second axis a unit is 25 pixels, so 1 lies at 75 and 4 at 0. The null at x = 2 ends
    // the first piece, and a new `M` starts the next at 30.
    expect(series[0].line?.path).toBe('M0,75L10,50M30,25L40,0');
    // Each piece is closed along the bottom by itself, so no area fills the gap.
    expect(series[0].area?.path).toBe('M0,75L10,50L10,100L0,100ZM30,25L40,0L40,100L30,100Z');
  });

  it('keeps values at the bottom of an axis without height', () => {
    const { axes } = layOut({ y: [{ min: 0, max: 0, ticks: [{ value: 0 }] }] });
    // With min equal to max, a plain division by the range would give NaN.
    expect(axes[0].ticks[0].y).toBe(100);
  });

  it('centres a band in its visible part, and leaves out a name that would meet the unit', () => {
    const bands = [
      { from: -20, to: 4, label: 'Today' },
      { from: 4, to: 28, label: 'Tomorrow' },
    ];
    // Of "Tomorrow" only 4 to 10 is visible, with its centre at 7, or 70 pixels. "Today" would be
    // centred at 20, too near the unit.
    expect(layOut({ bands }).bands).toEqual([{ x: 70, label: 'Tomorrow' }]);
  });

  it('leaves out a label under a pill, unless it stands in the other row', () => {
    const labels = [
      { x: 3, text: 'Now', pill: 'red' },
      { x: 4, text: '12' },
      { x: 4, text: 'Sat', above: true },
      { x: 6, text: '15' },
    ];
    // The pill at 30 pixels covers the "12" at 40, but not the "15" at 60.
    expect(layOut({ labels }).labels.map(({ text }) => text)).toEqual(['Now', 'Sat', '15']);
  });

  it.each([
    ['as much as the text', [1, 8], 1.6],
    ['until they would meet', [4, 7], 1.3],
    ['not at all where they are close', [4, 6], 1],
  ])('lets labels grow %s, each row by itself', (_, places, expected) => {
    const labels = places.map((x) => ({ x, text: 'Mon' }));
    const sizes = ({ size, sizeAbove }: ReturnType<typeof layOut>) => [+size.toFixed(2), +sizeAbove.toFixed(2)];
    // The row without labels keeps the full 1.6, so a crowded row does not hold back the other.
    expect(sizes(layOut({ labels, y: [{ min: 0, max: 1 }] }, 1.6))).toEqual([expected, 1.6]);
    const above = labels.map((label) => ({ ...label, above: true }));
    expect(sizes(layOut({ labels: above, y: [{ min: 0, max: 1 }] }, 1.6))).toEqual([1.6, expected]);
  });
});
