import { defineConfig } from 'vitest/config';

// One machine may run several checkouts at once; TEST_WORKERS keeps each of them polite.
export default defineConfig({
  test: { maxWorkers: Number(process.env['TEST_WORKERS'] ?? 6), isolate: false },
});
