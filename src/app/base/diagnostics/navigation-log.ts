/*
 * Keeps two short histories in memory, one of page addresses and one of router events, and returns
 * each as text with one entry per line. Both writers mask secrets before they store a line, so the
 * readers only join what is there. The state is static: the whole page shares it, and a reload
 * empties it.
 */
import { Event, EventType, NavigationError } from '@angular/router';
import { jsonText } from './json-text';
import { maskSecrets } from './mask-secrets';
import { timeStamp } from './time-stamp';

const keep = (buffer: string[], line: string, size: number): void => {
  buffer.push(line);
  // With 11 lines and a size of 10 this removes the oldest one. Below the size the count is
  // negative, which splice takes as zero.
  buffer.splice(0, buffer.length - size);
};

/** What is told of an event beside its address, in this order. */
const DETAILS = ['urlAfterRedirects', 'shouldActivate', 'navigationTrigger', 'code', 'reason'];

function routerEventText(event: Event): string | undefined {
  const name = EventType[event.type] as string | undefined;
  if (!name) return `Unknown event: ${String(event)}`;
  // Without a text the caller stores nothing, so these events take none of the 30 places.
  if (/Activation|Scroll/.test(name)) return undefined;
  if (!('url' in event)) return name;
  const fields = event as unknown as Record<string, unknown>;
  const details = DETAILS.filter((detail) => detail in fields).map((detail) => `${detail}: ${fields[detail]}`);
  if (event instanceof NavigationError)
    details.push(`error: ${jsonText(event.error)}`, `stack: ${(event.error as Error | undefined)?.stack}`);
  return `${name}: ${[event.url, ...details].join(', ')}`;
}

/** The newest navigations and router events, for problem reports. Secrets in addresses are masked. */
export class NavigationLog {
  static readonly LOGS_BUFFER_SIZE = 10;
  static readonly ROUTER_EVENTS_BUFFER_SIZE = 30;
  private static readonly LOGS_BUFFER: string[] = [];
  private static readonly ROUTER_EVENTS_BUFFER: string[] = [];
  private static initialUrl?: string;

  static log(address: string): void {
    const url = maskSecrets(address);
    // Only the first address is kept here, so it is still known when its line has dropped out of
    // the buffer.
    this.initialUrl ??= url;
    const id = (history.state as { navigationId?: number } | null)?.navigationId ?? '?';
    keep(this.LOGS_BUFFER, `${timeStamp()} [${history.length}-${id}] Navigated to ${url}`, this.LOGS_BUFFER_SIZE);
  }

  static logRouterEvent(event: Event): void {
    const text = routerEventText(event);
    // The whole text is masked, since details such as urlAfterRedirects carry addresses, too.
    if (text !== undefined)
      keep(this.ROUTER_EVENTS_BUFFER, `${timeStamp()} ${maskSecrets(text)}`, this.ROUTER_EVENTS_BUFFER_SIZE);
  }

  static getRecentLogs(): string {
    return `Initial: ${this.initialUrl}\n${this.LOGS_BUFFER.join('\n')}`;
  }

  static getRecentRouterEventsLogs(): string {
    return this.ROUTER_EVENTS_BUFFER.join('\n');
  }
}
