// Does what a newcomer does: runs the commands that the README names, opens the address that each prints, and signs in.
import { execSync, spawn } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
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

/** On servers npm installs no tools by itself, and without them nothing can be built. A single one is quickly installed. */
function installOnServer(): void {
  const folder = mkdtempSync(join(tmpdir(), 'kivo-'));
  const write = (file: string, content: object): void => writeFileSync(join(folder, file), JSON.stringify(content));
  const project = { devDependencies: { tool: 'file:tool' } };
  const tool = { name: 'tool', version: '1.0.0' };
  mkdirSync(join(folder, 'tool'));
  write('tool/package.json', tool);
  write('package.json', project);
  const packages = { '': project, 'node_modules/tool': { resolved: 'tool', link: true }, tool: { ...tool, dev: true } };
  write('package-lock.json', { lockfileVersion: 3, packages });
  const env = { ...process.env, NODE_ENV: 'production' };
  try {
    execSync(`node "${resolve('scripts/prepare.js')}"`, { cwd: folder, env, stdio: ['ignore', 'ignore', 'inherit'] });
    if (!existsSync(join(folder, 'node_modules/tool')))
      throw new Error('With NODE_ENV=production the tools are not installed');
  } finally {
    rmSync(folder, { recursive: true });
  }
}

installOnServer();
const [first] = /^npm \w+/m.exec(readFileSync('README.md', 'utf8'))!;
for (const command of [first, 'npm run dev']) await follow(command);
