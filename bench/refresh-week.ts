import { spawnSync } from 'node:child_process';

/**
 * Runs a week of refreshes on a fake clock (40,320 periods of 15 s, failures among them) and prints how the heap
 * moves and how long 100 room states take. `node bench/refresh-week.ts [days]`
 */
const days = Number(process.argv[2] ?? 7);
const { stdout, stderr } = spawnSync(
  'ng',
  ['test', '--watch=false', '--include', 'src/app/core/refresh/refresh-week.spec.ts'],
  {
    encoding: 'utf8',
    env: {
      ...process.env,
      PATH: `node_modules/.bin:${process.env['PATH']}`,
      NODE_OPTIONS: '--expose-gc',
      REFRESH_DAYS: String(days),
    },
  },
);
const figures = /FIGURES (.*)/.exec(stdout)?.[1];
if (!figures) {
  console.error(stdout, stderr);
  process.exit(1);
}

const { loads, heap, roomStatesMs } = JSON.parse(figures) as {
  loads: Record<string, number>;
  heap: number[];
  roomStatesMs: number;
};
/** Means over a tenth of the time, because single values depend on the last garbage. */
const tenth = Math.max(1, Math.floor(heap.length / 10));
const mean = (values: number[]): number => Math.round(values.reduce((sum, value) => sum + value, 0) / values.length);
const [early, late] = [mean(heap.slice(tenth, 2 * tenth)), mean(heap.slice(-tenth))];
console.log(`Refreshes in ${days} days: ${JSON.stringify(loads)}`);
console.log(`Heap after garbage collection: ${early} KB early, ${late} KB at the end`);
console.log(`100 room states into the store: ${roomStatesMs.toFixed(2)} ms`);
