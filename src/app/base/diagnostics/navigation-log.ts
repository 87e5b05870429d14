import * as router from '@angular/router';
import { jsonText } from './json-text';
import { maskSecrets } from './mask-secrets';
import { timeStamp } from './time-stamp';

const keep = (buffer: string[], line: string, size: number): void => {
  buffer.push(line);
  buffer.splice(0, buffer.length - size);
};

const redirected = (event: { url: string; urlAfterRedirects: string }): string =>
  `${event.url}, urlAfterRedirects: ${event.urlAfterRedirects}`;

function routerEventText(event: router.Event): string | undefined {
  if (event instanceof router.NavigationStart)
    return `NavigationStart: ${event.url}, navigationTrigger: ${event.navigationTrigger}`;
  if (event instanceof router.NavigationEnd) return `NavigationEnd: ${redirected(event)}`;
  if (event instanceof router.NavigationCancel)
    return `NavigationCancel: ${event.url}, code: ${event.code}, reason: ${event.reason}`;
  if (event instanceof router.NavigationError) {
    const stack = (event.error as Error | undefined)?.stack;
    return `NavigationError: ${event.url}, error: ${jsonText(event.error)}, stack: ${stack}`;
  }
  if (event instanceof router.RoutesRecognized) return `RoutesRecognized: ${redirected(event)}`;
  if (event instanceof router.ResolveStart) return `ResolveStart: ${redirected(event)}`;
  if (event instanceof router.ResolveEnd) return `ResolveEnd: ${redirected(event)}`;
  if (event instanceof router.GuardsCheckStart) return `GuardsCheckStart: ${redirected(event)}`;
  if (event instanceof router.GuardsCheckEnd)
    return `GuardsCheckEnd: ${redirected(event)}, shouldActivate: ${event.shouldActivate}`;
  if (event instanceof router.RouteConfigLoadStart) return 'RouteConfigLoadStart';
  if (event instanceof router.RouteConfigLoadEnd) return 'RouteConfigLoadEnd';
  if (event instanceof router.NavigationSkipped)
    return `NavigationSkipped: ${event.url}, code: ${event.code}, reason: ${event.reason}`;
  const unrecorded =
    event instanceof router.ChildActivationStart ||
    event instanceof router.ChildActivationEnd ||
    event instanceof router.ActivationStart ||
    event instanceof router.ActivationEnd ||
    event instanceof router.Scroll;
  return unrecorded ? undefined : `Unknown event: ${String(event)}`;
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
    this.initialUrl ??= url;
    const id = (history.state as { navigationId?: number } | null)?.navigationId ?? '?';
    keep(this.LOGS_BUFFER, `${timeStamp()} [${history.length}-${id}] Navigated to ${url}`, this.LOGS_BUFFER_SIZE);
  }

  static logRouterEvent(event: router.Event): void {
    const text = routerEventText(event);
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
