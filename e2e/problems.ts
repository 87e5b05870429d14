import { type BrowserContext, expect } from '@playwright/test';

/** Collects what goes wrong in all pages of a test, whether or not the screen shows it. */
export class Problems {
  private readonly seen = new Set<string>();
  private readonly expected: RegExp[] = [];
  private readonly allowed: RegExp[] = [];

  async watch(context: BrowserContext): Promise<void> {
    context.on('weberror', (event) => {
      const { name, message, stack } = event.error();
      this.seen.add(`Uncaught: ${stack?.includes(message) ? stack : `${name}: ${message}`}`);
    });
    context.on('request', (request) => {
      if (!request.url().includes('/log/event')) return;
      const report = request.postDataJSON() as { level: string; msg: string } | null;
      if (report?.level === 'ERROR') this.seen.add(`Reported: ${report.msg}`);
    });
    await context.exposeFunction('tellPolicyViolation', (text: string) => this.seen.add(`Policy violated: ${text}`));
    await context.addInitScript(() =>
      addEventListener('securitypolicyviolation', ({ effectiveDirective, blockedURI, sample }) =>
        (Reflect.get(window, 'tellPolicyViolation') as (text: string) => void)(
          `${effectiveDirective} ${blockedURI} ${sample}`,
        ),
      ),
    );
  }

  expect(pattern: RegExp, { inAllBrowsers = true } = {}): void {
    this.allowed.push(pattern);
    if (inAllBrowsers) this.expected.push(pattern);
  }

  /** Fails on a problem that the test did not expect, and on an expected one that never came. */
  async check(): Promise<void> {
    const missing = () => this.expected.filter((pattern) => ![...this.seen].some((text) => pattern.test(text)));
    await expect.poll(missing, { message: 'expected errors that never came', timeout: 5000 }).toEqual([]);
    const unexpected = [...this.seen].filter((text) => !this.allowed.some((pattern) => pattern.test(text)));
    expect(unexpected, 'errors in the page; expectError(/…/) names those that belong to the test').toEqual([]);
  }
}
