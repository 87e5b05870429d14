// Builds what has changed and serves the application with its simulated backends on one address.
import { run } from './run.ts';

const built = await run('node scripts/build.ts', { show: true });
if (built.code) process.exit(built.code);
await import('../simulator/main.ts');
