// Fails on code that nothing uses, or that only tests use.
import { run } from './run.ts';

const [withTests, withoutTests, members] = await Promise.all([
  run('knip --no-config-hints'),
  run('knip --no-config-hints --production'),
  run('node scripts/check-members.ts'),
]);

if (withTests.code) console.error(withTests.output);
if (withoutTests.code) console.error(`Not counting tests:\n${withoutTests.output}`);
if (members.code) console.error(members.output);
if (withTests.code || withoutTests.code || members.code) process.exitCode = 1;
