import { Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, fromEvent } from 'rxjs';
import { Codec, storedItem } from '../../base/stored-item';

export type ColorThemeMode = 'system' | 'dark' | 'light';

const asMode: Codec<ColorThemeMode> = {
  read: (text) => (text === 'dark' || text === 'light' ? text : 'system'),
  write: (mode) => mode,
};

/** Written by the appearance page; the page's head reads it too, before the first paint. */
const colorThemeItem = storedItem('local', 'colorTheme', asMode);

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
    this.setMode(colorThemeItem.get() ?? 'system');
    fromEvent(this.systemIsDark, 'change').subscribe(() => this.apply());
    // The phone app keeps several pages of ours open; all follow the choice made in one of them.
    fromEvent<StorageEvent>(window, 'storage').subscribe(({ key }) => {
      if (key === colorThemeItem.key) this.setMode(colorThemeItem.get() ?? 'system');
    });
  }

  /** Applies the mode. The appearance page stores it. */
  setMode(mode: ColorThemeMode): void {
    this.mode = mode;
    this.apply();
  }

  private apply(): void {
    const isDark = this.mode === 'system' ? this.systemIsDark.matches : this.mode === 'dark';
    document.documentElement.dataset['theme'] = isDark ? 'dark' : 'light';
    document.body.classList.toggle('dark', isDark);
    this.dark.next(isDark);
  }
}
