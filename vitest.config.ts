import { defineConfig } from 'vitest/config';

// Far from the homes in the tests, so that none passes because the machine stands where its home does.
process.env['TZ'] ??= 'Asia/Tokyo';

// One machine may run several checkouts at once; TEST_WORKERS keeps each of them polite.
export default defineConfig({
  test: {
    maxWorkers: Number(process.env['TEST_WORKERS'] ?? 6),
    isolate: false,
    // A machine that is busy with something else has failed no test.
    testTimeout: 60_000,
  },
});
