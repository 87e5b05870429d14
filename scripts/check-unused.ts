// Fails on code that nothing uses, or that only tests use, unless it stands in the list of waiting code. Lines of that
// list that are no longer needed are named, and removed with --prune.
import { readFileSync, writeFileSync } from 'node:fs';
import { run } from './run.ts';
import { WAITING_LIST, waitingFiles } from './waiting-code.ts';

const [withTests, withoutTests, withoutList] = await Promise.all([
  run('knip --no-config-hints'),
  run('knip --no-config-hints --production'),
  run('knip --production --reporter json', { env: { KNIP_SHOW_WAITING: '1' } }),
]);

const { issues } = JSON.parse(/^\{.*/m.exec(withoutList.output)?.[0] ?? withoutList.output) as {
  issues: { file: string }[];
};
const stale = waitingFiles().filter((waiting) => !issues.some(({ file }) => file === waiting));
if (process.argv.includes('--prune')) {
  const lines = readFileSync(WAITING_LIST, 'utf8').split('\n');
  const kept = lines.filter((line) => !stale.includes(line)).join('\n');
  // A heading goes with its last file.
  writeFileSync(WAITING_LIST, kept.replace(/\n\n#.*(?=\n\n|\n$)/g, ''));
} else if (stale.length) {
  console.log(`No longer waiting; "npm run unused -- --prune" takes them off the list:\n  ${stale.join('\n  ')}`);
}

if (withTests.code) console.error(withTests.output);
if (withoutTests.code) console.error(`Not counting tests:\n${withoutTests.output}`);
if (withTests.code || withoutTests.code) {
  console.error(`Remove what is unused. If a feature to come needs it, add its file to ${WAITING_LIST}.`);
  process.exitCode = 1;
}
