// Checks one file, and what a change to it reaches: npm run check -- src/app/base/poll.ts
import { existsSync, globSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import ts from 'typescript';
import { BROWSER_TESTS } from './browser-tests.ts';
import { run } from './run.ts';

/** More would take longer than half a minute. */
const MOST_SPECS = 30;

const file = relative('.', process.argv[2] ?? '');
if (!existsSync(file) || !/\.\w+$/.test(file)) {
  console.error('Which file? npm run check -- src/app/base/poll.ts');
  process.exit(1);
}

/** The files that import each file; a component also imports its template and its styles. */
function findImporters(): Map<string, string[]> {
  const importers = new Map<string, string[]>();
  for (const importer of globSync('{src,simulator}/**/*.ts')) {
    const source = readFileSync(importer, 'utf8');
    const names = ts.preProcessFile(source, true, true).importedFiles.map(({ fileName }) => fileName);
    for (const [, name] of source.matchAll(/'(\.[^']+\.(?:html|css))'/g)) names.push(name);
    for (const name of names.filter((name) => name.startsWith('.'))) {
      const path = join(dirname(importer), name);
      const target = [`${path}.ts`, join(path, 'index.ts')].find(existsSync) ?? path;
      importers.set(target, [...(importers.get(target) ?? []), importer]);
    }
  }
  return importers;
}

const importers = findImporters();
const reached = new Set([file]);
// A set that grows while it is read also gives what was added, so the nearest files come first.
for (const next of reached) for (const importer of importers.get(next) ?? []) reached.add(importer);

async function take(name: string, command: string): Promise<void> {
  const start = Date.now();
  const { code, output } = await run(command);
  console.log(`${code ? 'FAILED' : 'ok'}  ${name} (${((Date.now() - start) / 1000).toFixed(0)} s)`);
  if (!code) return;
  console.log(output);
  process.exitCode = 1;
}

const isOfClient = file.startsWith('src/');
// Browser tests need a build and are only named.
const specs = [...reached].filter((path) => /^(src|simulator)\/.*\.(spec|test)\.ts$/.test(path));
const nearest = specs.slice(0, MOST_SPECS);
const ofClient = nearest.filter((path) => path.startsWith('src/'));
const ofSimulator = nearest.filter((path) => !ofClient.includes(path));

await take('Format', `prettier --write --ignore-unknown ${file}`);
await Promise.all([
  take('Lint', file.endsWith('.css') ? 'node scripts/check-styles.ts' : `eslint --max-warnings 0 ${file}`),
  take('Types', isOfClient ? 'ngc --noEmit -p tsconfig.app.json' : 'tsc -p tsconfig.node.json'),
  ofClient.length && take('Unit tests', `ng test ${ofClient.map((path) => `--include ${path}`).join(' ')}`),
  ofSimulator.length && take('Simulator tests', `node --test ${ofSimulator.join(' ')}`),
]);

console.log(
  nearest.length ? `Unit tests, the nearest first:\n  ${nearest.join('\n  ')}` : 'No unit test reaches this file.',
);
if (specs.length > nearest.length) console.log(`  and ${specs.length - nearest.length} more: npm run test:unit`);
const folder = Object.keys(BROWSER_TESTS)
  .filter((path) => file.startsWith(`${path}/`))
  .sort((one, other) => other.length - one.length)[0];
if (folder) {
  const tests = BROWSER_TESTS[folder].split(' ').map((name) => `e2e/${name}.spec.ts`);
  console.log(`Browser tests of ${folder}: npm run test:e2e:en -- ${tests.join(' ')}`);
}
