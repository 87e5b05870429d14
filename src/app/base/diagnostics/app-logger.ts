import { maskSecrets } from './mask-secrets';
import { timeStamp } from './time-stamp';

const nothing = (): void => undefined;

/** A failed response or another object of a class shows its secrets only once it is written as JSON. */
function withoutSecrets(value: unknown): unknown {
  const text = JSON.stringify(value) as string | undefined;
  return text && maskSecrets<unknown>(JSON.parse(text));
}

/**
 * Prints tagged console lines while switched on, and always keeps the last ones for problem reports. The caller runs
 * the returned function at once, so that the console shows the caller's own line: `AppLogger.log('Tag', value)()`.
 */
export class AppLogger {
  static readonly LOCAL_STORAGE_KEY = 'showLogs';
  static readonly LOGS_BUFFER_SIZE = 10;
  private static readonly LOGS_BUFFER: string[] = [];
  private static showLogs = !!localStorage.getItem(AppLogger.LOCAL_STORAGE_KEY);

  static log(tag: string, ...values: unknown[]): () => void {
    return this.record('log', tag, values);
  }

  static warn(tag: string, ...values: unknown[]): () => void {
    return this.record('warn', tag, values);
  }

  static getRecentLogs(): string {
    return this.LOGS_BUFFER.join('\n');
  }

  static get areLogsShown(): boolean {
    return this.showLogs;
  }

  static enableLogs(): void {
    localStorage.setItem(this.LOCAL_STORAGE_KEY, '1');
    this.showLogs = true;
  }

  static disableLogs(): void {
    localStorage.removeItem(this.LOCAL_STORAGE_KEY);
    this.showLogs = false;
  }

  private static record(channel: 'log' | 'warn', tag: string, values: unknown[]): () => void {
    const stamp = timeStamp();
    const label = `[${tag}]`;
    try {
      const texts = values.map((value) => `\n\n${JSON.stringify(withoutSecrets(value), null, 2)}\n`);
      this.LOGS_BUFFER.push(`${stamp} ${label}${texts.join('')}`);
      this.LOGS_BUFFER.splice(0, this.LOGS_BUFFER.length - this.LOGS_BUFFER_SIZE);
    } catch {
      return nothing;
    }
    return this.showLogs ? console[channel].bind(console, stamp, label, ...values) : nothing;
  }
}
