/*
 * Prints messages and whole stacks to the console while a local storage switch reads 1. The switch
 * is read once at creation and then followed through storage events, which a browser sends only to
 * the other windows of the same origin.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { storedItem, asText } from '../../base/stored-item';
import { STACK_ROUTER_TABS, StackRouterState } from './stack-state';

const showStackRouterLogs = storedItem('local', 'showStackRouterLogs', asText);

/** What the stack router prints for developers, while its switch in local storage is on in any window. */
@Injectable({ providedIn: 'root' })
export class StackRouterLog {
  private enabled = showStackRouterLogs.get() === '1';
  /**
   * Does nothing until a function is assigned; it is called when the switch goes on.
   */
  dump: (message?: string) => void = () => undefined;

  constructor() {
    const listeners = new AbortController();
    inject(DestroyRef).onDestroy(() => listeners.abort());
    // The controller can serve as the options because it has a signal property; aborting it
    // removes the listener.
    window.addEventListener('storage', (event) => this.onStorage(event), listeners);
  }

  line(message: string, ...values: unknown[]): void {
    if (this.enabled) console.log(`[StackRouter] ${message}`, ...values);
  }

  state(state: StackRouterState, active: boolean, message?: string): void {
    if (!this.enabled) return;
    console.group(`Stack Router State ${active ? '(Active)' : '(Inactive)'}`);
    if (message) console.log(`Message: ${message}`);
    for (const tab of STACK_ROUTER_TABS) {
      console.group(tab === state.currentTab ? `${tab} (current)` : tab);
      for (const entry of state.tabs[tab]) console.log(entry);
      console.groupEnd();
    }
    console.groupEnd();
  }

  private onStorage({ key, oldValue, newValue }: StorageEvent): void {
    if (key !== showStackRouterLogs.key || (oldValue === null && newValue === '')) return;
    // A change between two off values, such as 0 to empty, must not announce that logs were
    // disabled.
    const wasEnabled = this.enabled;
    this.enabled = newValue === '1';
    if (this.enabled) this.dump('Logs enabled');
    else if (wasEnabled) console.log('[StackRouter] Logs disabled');
  }
}
