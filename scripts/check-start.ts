// Does what a newcomer does: runs the commands that the README names, opens the address that each prints, and signs in.
import { execSync, spawn } from 'node:child_process';
import { copyFileSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { chromium } from '@playwright/test';
import { findBrowser } from './browser.ts';

/** Enough for a build on a busy machine. */
const PATIENCE_MS = 5 * 60_000;

async function follow(command: string): Promise<void> {
  const server = spawn(`${command} 2>&1`, { shell: true, detached: true, stdio: ['ignore', 'pipe', 'ignore'] });
  const browser = await chromium.launch({ executablePath: findBrowser() });
  try {
    const address = await new Promise<string>((resolve, reject) => {
      let output = '';
      const giveUp = (): void => reject(new Error(`"${command}" has printed no address:\n${output}`));
      server.on('close', giveUp);
      setTimeout(giveUp, PATIENCE_MS).unref();
      server.stdout.on('data', (data: Buffer) => {
        output += data.toString();
        const printed = /http:[\w:/]+(?=\s)/.exec(output);
        if (printed) resolve(printed[0]);
      });
    });
    const page = await browser.newPage();
    await page.goto(address);
    await page.getByRole('button', { name: /^Ann/ }).click();
    await page.getByText('Living room').waitFor();
  } finally {
    await browser.close();
    // With all that the command has started.
    if (server.exitCode === null) process.kill(-server.pid!);
  }
}

/** A server's settings must not keep away what builds the application. Here npm only names what it would install. */
function installOnServer(): void {
  const folder = mkdtempSync(join(tmpdir(), 'kivo-'));
  for (const file of ['package.json', 'package-lock.json']) copyFileSync(file, join(folder, file));
  const env = { ...process.env, NODE_ENV: 'production', npm_config_dry_run: 'true' };
  const output = execSync(`node "${resolve('scripts/prepare.js')}"`, { cwd: folder, env, encoding: 'utf8' });
  rmSync(folder, { recursive: true });
  if (!output.includes('@angular/cli')) throw new Error(`A server lacks packages:\n${output}`);
}

installOnServer();
const [first] = /^npm \w+/m.exec(readFileSync('README.md', 'utf8'))!;
for (const command of [first, 'npm run dev']) await follow(command);
