// Fails on code that nothing uses, or that only tests use.
import { run } from './run.ts';

const [withTests, withoutTests] = await Promise.all([
  run('knip --no-config-hints'),
  run('knip --no-config-hints --production'),
]);

if (withTests.code) console.error(withTests.output);
if (withoutTests.code) console.error(`Not counting tests:\n${withoutTests.output}`);
if (withTests.code || withoutTests.code) process.exitCode = 1;
