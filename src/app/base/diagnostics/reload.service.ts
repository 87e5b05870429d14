import { asText, storedItem } from '../stored-item';

/** Every reload and change of address that the application starts goes through here and leaves its reason. */
export class ReloadService {
  static readonly RELOAD_ORIGIN_KEY = 'reloadOrigin';
  private static readonly origin = storedItem('session', ReloadService.RELOAD_ORIGIN_KEY, asText);
  /** An answer that must not be lost. Until it is there, the page stays. */
  static awaited?: Promise<unknown>;
  private static pending?: ReturnType<typeof setTimeout>;

  static reload(reason: string, delayMs?: number): void {
    this.run(reason, () => location.reload(), delayMs);
  }

  static hrefReload(reason: string, address: string, delayMs?: number): void {
    this.run(`HREF_${reason}`, () => (location.href = address), delayMs);
  }

  static getLastReloadOrigin(): string | undefined {
    return this.origin.get();
  }

  private static run(reason: string, go: () => void, delayMs?: number): void {
    this.origin.set(reason);
    const leave = (): void => (this.awaited ? void this.awaited.then(go, go) : go());
    if (delayMs === undefined) return leave();
    clearTimeout(this.pending);
    this.pending = setTimeout(leave, delayMs);
  }
}
