// Everything that must hold before a change lands. Ends with the plain line "N passed, N failed".
import { stripVTControlCharacters } from 'node:util';
import { installBrowser } from './browser.ts';
import { run } from './run.ts';

interface Step {
  name: string;
  command: string;
  /** Reads the numbers of passed and failed tests from the output; a step without it counts as one check. */
  count?: (output: string) => [passed: number, failed: number];
  /** The part of the output that is printed although the step has passed. */
  notice?: RegExp;
}

const number = (output: string, pattern: RegExp): number => Number(pattern.exec(output)?.[1] ?? 0);

const together: Step[] = [
  { name: 'Format', command: 'prettier --check --log-level warn .' },
  { name: 'Lint', command: 'eslint . --concurrency 3 --max-warnings 0' },
  { name: 'Types', command: 'tsc -p tsconfig.node.json' },
  { name: 'Cycles', command: 'depcruise src --config .dependency-cruiser.cjs --output-type err' },
  { name: 'Unused code', command: 'node scripts/check-unused.ts' },
  { name: 'Translations', command: 'node scripts/check-translations.ts' },
  { name: 'Styles', command: 'node scripts/check-styles.ts' },
  { name: 'Pictures', command: 'npm run --silent check:pictures' },
  {
    name: 'Unit tests',
    command: 'ng test',
    count: (output) => [number(output, /Tests .*?(\d+) passed/), number(output, /Tests .*?(\d+) failed/)],
  },
  {
    name: 'Simulator tests',
    command: 'node --test "simulator/**/*.test.ts"',
    count: (output) => [number(output, /pass (\d+)/), number(output, /fail (\d+)/)],
  },
];

const afterwards: Step[] = [
  { name: 'Build', command: 'node scripts/build.ts --complete' },
  { name: 'First minute', command: 'node scripts/check-start.ts' },
  {
    name: 'Browser tests',
    command: 'playwright test',
    count: (output) => [
      number(output, /^ +(\d+) passed/m) + number(output, /^ +(\d+) flaky/m),
      number(output, /^ +(\d+) failed/m),
    ],
    // The size of the start, and the names of the tests that passed only at their second try.
    notice: /^Start of .+|^ +\d+ flaky(\n {4}.+)+/gm,
  },
];

let passed = 0;
let failed = 0;

async function take({ name, command, count, notice }: Step): Promise<boolean> {
  const start = Date.now();
  const { code, output } = await run(command);
  const seconds = ((Date.now() - start) / 1000).toFixed(0);
  const plain = stripVTControlCharacters(output);
  const [good, bad] = count?.(plain) ?? [code ? 0 : 1, 0];
  passed += good;
  failed += code ? Math.max(1, bad) : bad;
  console.log(`${code ? 'FAILED' : 'ok'}  ${name} (${seconds} s)`);
  const shown = code ? output : notice && plain.match(notice)?.join('\n');
  if (shown) console.log(shown);
  return !code;
}

installBrowser();
// The steps share the machine's cores; the build and the browser tests need them all.
await Promise.all(together.map(take));
for (const step of afterwards) if (!(await take(step))) break;

console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
