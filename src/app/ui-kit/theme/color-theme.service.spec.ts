import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { ColorThemeService } from './color-theme.service';

it('takes the stored theme, follows the system otherwise, and follows other pages', () => {
  const system = Object.assign(new EventTarget(), { matches: true });
  vi.stubGlobal('matchMedia', () => system);
  localStorage.setItem('persistedStorage', '{"colorTheme":"light"}');
  const service = TestBed.inject(ColorThemeService);
  const seen: boolean[] = [];
  service.initialize();
  service.isDark$.subscribe((isDark) => seen.push(isDark));
  expect(document.documentElement.dataset['theme']).toBe('light');

  service.setMode('system');
  expect([service.isDark, document.body.classList.contains('dark')]).toEqual([true, true]);
  system.matches = false;
  system.dispatchEvent(new Event('change'));
  localStorage.setItem('persistedStorage', '{"colorTheme":"dark"}');
  window.dispatchEvent(new StorageEvent('storage', { key: 'persistedStorage' }));
  expect(seen).toEqual([false, true, false, true]);
  delete document.documentElement.dataset['theme'];
});
