import { parseArgs } from 'node:util';
import { createSimulator } from './server.ts';

const { values } = parseArgs({ options: { port: { type: 'string' }, dist: { type: 'string' } } });
const dist = values.dist ?? process.env['DIST'];
let port = Number(values.port ?? process.env['PORT'] ?? 4300);

const isTaken = (error: unknown) => (error as { code?: string }).code === 'EADDRINUSE';

for (;;) {
  try {
    await createSimulator({ dist }).listen({ port, host: 'localhost' });
    break;
  } catch (error) {
    if (!isTaken(error)) throw error;
    port++;
  }
}
console.log(`http://localhost:${port}/en/`);
