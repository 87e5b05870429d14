import { Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, fromEvent } from 'rxjs';
import { persistedStorage } from '../../base/persisted-storage';
import { followInSafari } from './follow-in-safari';

export type ColorThemeMode = 'system' | 'dark' | 'light';

/** The bars that browsers and phones draw around the page. */
const BAR_COLORS = { light: '#ffffff', dark: '#0d0f11' };

/** Stored by the appearance page. The page's head reads it too, before the first paint. */
const storedMode = (): unknown => persistedStorage.get()?.['colorTheme'];

@Injectable({ providedIn: 'root' })
export class ColorThemeService {
  private readonly systemIsDark = window.matchMedia('(prefers-color-scheme: dark)');
  private readonly dark = new BehaviorSubject(document.documentElement.dataset['theme'] === 'dark');
  private mode: ColorThemeMode = 'system';

  readonly isDark$ = this.dark.pipe(distinctUntilChanged());

  get isDark(): boolean {
    return this.dark.value;
  }

  /** Called once, at start. */
  initialize(): void {
    this.setMode(storedMode());
    followInSafari(this.isDark$);
    fromEvent(this.systemIsDark, 'change').subscribe(() => this.apply());
    // The phone app keeps several pages of ours open; all follow the choice made in one of them.
    fromEvent<StorageEvent>(window, 'storage').subscribe(({ key }) => {
      // A choice that an older release stored for each phone is missing there, and holds.
      if (key === persistedStorage.key) this.setMode(storedMode() ?? this.mode);
    });
  }

  /** Applies the mode. The appearance page stores it. Whatever is no mode counts as "system". */
  setMode(mode: unknown): void {
    this.mode = mode === 'dark' || mode === 'light' ? mode : 'system';
    this.apply();
  }

  private apply(): void {
    const isDark = this.mode === 'system' ? this.systemIsDark.matches : this.mode === 'dark';
    const theme = isDark ? 'dark' : 'light';
    document.documentElement.dataset['theme'] = theme;
    document.querySelector('meta[name="theme-color"]')?.setAttribute('content', BAR_COLORS[theme]);
    document.body.classList.toggle('dark', isDark);
    this.dark.next(isDark);
  }
}
