// Live reload in English, with the simulated backends behind it. Several checkouts can run beside each other.
import { spawn } from 'node:child_process';
import { freePort } from './free-port.ts';

const port = await freePort(4200);
const SIMULATOR_PORT = String(await freePort(4301));
const shown = { stdio: 'inherit', shell: true, env: { ...process.env, SIMULATOR_PORT } } as const;
spawn(`node --watch simulator/main.ts --port ${SIMULATOR_PORT}`, shown);
spawn(`ng serve --port ${port}`, shown);
