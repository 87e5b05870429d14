/*
 * Lets a hidden code switch developer features on the running page. Typed keys are gathered until
 * they spell a known code, while eight quick taps on a chosen element ask for the rest of one;
 * both ways end in `triggerCheat`. Settings that must outlast a reload lie in local storage, and
 * the constructor reads them before `initialize` applies them. `initialize` should run once, as a
 * second call would add another key listener and count each key twice.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { environment } from '../../base/environment';
import { asText, storedItem } from '../../base/stored-item';

const godMode = storedItem('local', 'GOD_MODE', asText);
const noAutoRefresh = storedItem('local', 'dev-noAutoRefresh', asText);
/**
 * This item and the one for auto refresh count by being present, whatever their value; `GOD_MODE`
 * must equal "1".
 */
const darkMode = storedItem('local', 'dev-dark-mode', asText);

/**
 * All codes begin with this. The way by taps puts it in front of the answer, so the prompt needs
 * only the remainder.
 */
const CODE_START = 'pageuppagedown';
const TAPS = 8;
const TAP_PAUSE_MS = 500;
const FORM_FIELDS = 'input, textarea, select, button, [contenteditable]:not([contenteditable="false"])';

/**
 * Inverts the whole page, then images once more so that they look roughly natural again. Logos get
 * no filter of their own and stay inverted with the page.
 */
const DARK_STYLES = `
  html { filter: invert(1) hue-rotate(180deg) contrast(0.75); }
  img { filter: invert(1) hue-rotate(180deg) contrast(1); }
  img.kivo, .kivo-logo img { filter: none; }
`;

function ignoringErrors(work: () => void): void {
  try {
    work();
  } catch {
    // A switch that fails leaves the application as it was.
  }
}

/** Switches for developers and testers on the running application: a code typed anywhere, or eight quick taps. */
@Injectable({ providedIn: 'root' })
export class UnpublishedFeaturesService {
  /**
   * Follows the storage only when the service is created, so toggling takes effect through the
   * reload.
   */
  static isEnabled = false;
  static isDarkModeEnabled = false;
  readonly serviceName = 'Unpublished Features';

  readonly isAutoRefreshOff = noAutoRefresh.get() !== undefined;

  private readonly reporting = inject(KibanaReportingService);
  private readonly destroyRef = inject(DestroyRef);
  private enteredCode = '';

  /**
   * Keys must be in lower case, because input is lowered before the lookup. No code may be the
   * beginning of another: the shorter one would fire first and the longer could never be
   * completed.
   */
  private readonly features: Record<string, { name: string; action: () => void }> = {
    pageuppagedownzebraboltkit: { name: 'Toggle God Mode', action: () => this.toggleGodMode() },
    pageuppagedownwinchyolk: { name: 'Toggle AppLogger Logs', action: () => this.toggleLogs() },
    pageuppagedownquartzflumenivex: { name: 'Toggle Auto Refresh', action: () => this.toggleAutoRefresh() },
    pageuppagedownjigsawplumbox: { name: 'Toggle Dark Mode', action: () => this.toggleDarkMode() },
  };

  constructor() {
    ignoringErrors(() => {
      UnpublishedFeaturesService.isEnabled = godMode.get() === '1';
      UnpublishedFeaturesService.isDarkModeEnabled = darkMode.get() !== undefined;
    });
  }

  initialize(): void {
    ignoringErrors(() => {
      if (UnpublishedFeaturesService.isEnabled) {
        console.log('%cEnabled Unpublished Features', 'font-size: 24px');
        environment.version += '-LAB';
      }
      const onKey = (event: KeyboardEvent): void => ignoringErrors(() => this.matchKey(event));
      document.addEventListener('keydown', onKey);
      this.destroyRef.onDestroy(() => document.removeEventListener('keydown', onKey));
      if (this.isAutoRefreshOff) console.log('%cNo Auto Refresh', 'font-size: 24px');
      if (UnpublishedFeaturesService.isDarkModeEnabled) this.setDarkMode(true);
    });
  }

  /**
   * The count belongs to this element's listener. Each tap restarts the timer, so the limit
   * applies to the gap between two taps and not to the whole series.
   */
  initializeManualCheatModesActivator(element: HTMLElement): void {
    let taps = 0;
    let reset: ReturnType<typeof setTimeout>;
    element.addEventListener('click', () => {
      clearTimeout(reset);
      reset = setTimeout(() => (taps = 0), TAP_PAUSE_MS);
      if (++taps < TAPS) return;
      taps = 0;
      // A cancelled prompt gives null and leaves only the common beginning, which is no code, so
      // nothing happens.
      ignoringErrors(() => this.triggerCheat(CODE_START + (window.prompt(`Version: ${environment.version}`) ?? '')));
    });
  }

  triggerCheat(code: string): void {
    const feature = this.features[code.toLowerCase()];
    if (!feature) return;
    feature.action();
    console.log(`${feature.name}: Action Triggered`);
  }

  private matchKey({ key, code }: KeyboardEvent): void {
    // Typing in a field must not trigger a switch, and it also discards what was gathered before.
    if (document.activeElement?.matches(FORM_FIELDS)) {
      this.enteredCode = '';
      return;
    }
    // Named keys become words, such as "pageup". A modifier like Shift sends its own keydown too
    // and so breaks a code that has been begun.
    const name = (key || code).toLowerCase();
    const begins = (entered: string): boolean => Object.keys(this.features).some((known) => known.startsWith(entered));
    this.enteredCode += name;
    if (this.enteredCode in this.features) {
      const entered = this.enteredCode;
      // Emptied before the action runs, so that the next key starts afresh even if the action
      // throws.
      this.enteredCode = '';
      this.triggerCheat(entered);
    } else if (!begins(this.enteredCode)) {
      // A wrong key may itself be the start of a code.
      this.enteredCode = begins(name) ? name : '';
    }
  }

  private toggleGodMode(): void {
    const text = `${UnpublishedFeaturesService.isEnabled ? 'Disabled' : 'Enabled'} ${this.serviceName}`;
    if (UnpublishedFeaturesService.isEnabled) godMode.remove();
    else godMode.set('1');
    this.reporting.reportAsInfo(text);
    window.alert(text);
    ReloadService.reload('GOD_MODE');
  }

  private toggleLogs(): void {
    const shown = AppLogger.areLogsShown;
    if (shown) AppLogger.disableLogs();
    else AppLogger.enableLogs();
    window.alert(shown ? 'Disabled Logs' : 'Enabled Logs');
  }

  private toggleAutoRefresh(): void {
    // Asks the storage and not `isAutoRefreshOff`, which keeps the value from the creation of the
    // service until the page reloads.
    const isOff = noAutoRefresh.get() !== undefined;
    if (isOff) noAutoRefresh.remove();
    else noAutoRefresh.set('');
    window.alert(isOff ? 'Enabled Auto Refresh' : 'Disabled Auto Refresh');
    ReloadService.reload('AUTO_REFRESH');
  }

  private toggleDarkMode(): void {
    this.setDarkMode(!UnpublishedFeaturesService.isDarkModeEnabled);
  }

  private setDarkMode(on: boolean): void {
    UnpublishedFeaturesService.isDarkModeEnabled = on;
    // Removing old styles first keeps at most one in the page, however often dark mode is switched
    // on.
    document.head.querySelectorAll('style.dev-dark-mode').forEach((style) => style.remove());
    if (!on) return darkMode.remove();
    darkMode.set('');
    const style = document.createElement('style');
    style.className = 'dev-dark-mode';
    style.textContent = DARK_STYLES;
    document.head.append(style);
  }
}
