// Live reload in English, with the simulated backends behind it. Several checkouts can run beside each other.
import { spawn } from 'node:child_process';
import { freePort } from './free-port.ts';

// The application takes its port only when it is built, the simulator at once. So the simulator's port decides both.
const simulator = await freePort(4301);
const port = await freePort(simulator - 101);
const shown = { stdio: 'inherit', shell: true, env: { ...process.env, SIMULATOR_PORT: `${simulator}` } } as const;
spawn(`node --watch simulator/main.ts --port ${simulator}`, shown);
spawn(`ng serve --port ${port}`, shown);
