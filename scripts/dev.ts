// Live reload in English, with the simulated backends behind it. Several checkouts can run beside each other.
import { spawn } from 'node:child_process';
import { freePort } from './free-port.ts';

const simulatorPort = await freePort(4301);
// The application takes its port only once it is built. Until then that of the simulator tells another checkout.
const port = await freePort(simulatorPort - 101);
const shown = {
  stdio: 'inherit',
  shell: true,
  env: { ...process.env, SIMULATOR_PORT: String(simulatorPort) },
} as const;
spawn(`node --watch simulator/main.ts --port ${simulatorPort}`, shown);
spawn(`ng serve --port ${port}`, shown);
