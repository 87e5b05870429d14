/*
 * Starts the simulator on a port that freePort picks from --port, PORT or 4300, and prints its
 * address when --dist is given.
 */
import { parseArgs } from 'node:util';
import { freePort } from '../scripts/free-port.ts';
import { createSimulator } from './server.ts';

const { values } = parseArgs({ options: { port: { type: 'string' }, dist: { type: 'string' } } });
const { dist } = values;
const port = await freePort(Number(values.port ?? process.env['PORT'] ?? 4300));
await createSimulator({ dist }).listen({ port, host: 'localhost' });
if (dist) console.log(`http://localhost:${port}/en/`);
