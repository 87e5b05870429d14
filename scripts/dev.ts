// Live reload in English, with the simulated backends behind it.
import { spawn } from 'node:child_process';

const shown = { stdio: 'inherit', shell: true } as const;
spawn('node --watch simulator/main.ts --port 4301', shown);
spawn('ng serve', shown);
