import { execSync } from 'node:child_process';

const NAMES = ['chromium-headless-shell', 'chromium', 'google-chrome', 'google-chrome-stable', 'chrome'];

const onPath = (name: string): string | undefined => {
  try {
    return (
      execSync(`command -v ${name}`, { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim() || undefined
    );
  } catch {
    return undefined;
  }
};

/** The machine's Chromium; the headless shell is the fastest. Undefined: Playwright's own. */
export const findBrowser = (): string | undefined => process.env.CHROMIUM ?? NAMES.map(onPath).find(Boolean);

/** Installs Chromium when the machine has none. */
export function installBrowser(): void {
  if (findBrowser()) return;
  const isRoot = process.getuid?.() === 0;
  const install =
    isRoot && onPath('apt-get')
      ? 'apt-get update -qq && apt-get install -qq -y chromium-headless-shell || apt-get install -qq -y chromium'
      : 'playwright install chromium-headless-shell';
  execSync(install, { stdio: ['ignore', 'ignore', 'inherit'] });
}
