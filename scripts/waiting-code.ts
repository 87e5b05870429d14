import { readFileSync } from 'node:fs';

export const WAITING_LIST = 'waiting-code.txt';

/** The files whose code, or a part of it, waits for the feature that will use it. */
export const waitingFiles = (): string[] =>
  readFileSync(WAITING_LIST, 'utf8')
    .split('\n')
    .filter((line) => line && !line.startsWith('#'));
