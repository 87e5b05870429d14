import { run } from '../scripts/run.ts';
import type { Figure } from './stage.ts';

const DAYS = Number(process.env['REFRESH_DAYS'] ?? 7);

/**
 * Days of refreshes on a fake clock (40,320 periods of 15 s in a week, failures among them): how the heap moves, and how
 * long 100 room states take.
 */
export async function refreshWeek(): Promise<Figure[]> {
  const env = { NODE_OPTIONS: '--expose-gc', REFRESH_DAYS: String(DAYS) };
  const { output } = await run('ng test --watch=false --include src/app/core/refresh/refresh-week.spec.ts', { env });
  const figures = /FIGURES (.*)/.exec(output)?.[1];
  if (!figures) throw new Error(output);

  const { heap, roomStatesMs } = JSON.parse(figures) as { heap: number[]; roomStatesMs: number };
  /** Means over a tenth of the time, because single values depend on the last garbage. */
  const tenth = Math.max(1, Math.floor(heap.length / 10));
  const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;
  const growth = mean(heap.slice(-tenth)) - mean(heap.slice(tenth, 2 * tenth));
  return [
    { what: '100 room states into the store', value: roomStatesMs, unit: 'ms', mark: 16 },
    { what: `Growth of the heap in ${DAYS} days of refreshes`, value: Math.max(0, growth), unit: 'KB', mark: 500 },
  ];
}
