/*
 * Drives the theme service through stubs of `matchMedia`, local storage and the browser's vendor,
 * and reads the result from the document. The first test covers where the mode comes from, the
 * second how picture addresses follow it.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { ColorThemeService } from './color-theme.service';

it('takes the stored theme, follows the system otherwise, and follows other pages', () => {
  // An event target with a writable `matches` plays the system setting. It is stubbed before the
  // injection because the service queries it while being constructed.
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
  // Browsers send this event only to other pages, so the test dispatches it itself.
  window.dispatchEvent(new StorageEvent('storage', { key: 'persistedStorage' }));
  // In order: stored light, system dark, system changed to light, stored dark.
  expect(seen).toEqual([false, true, false, true]);
  // Older releases stored the choice elsewhere.
  localStorage.setItem('persistedStorage', '{"tip":"2"}');
  // The stored object now has no theme, so the mode in force, dark, is kept.
  window.dispatchEvent(new StorageEvent('storage', { key: 'persistedStorage' }));
  expect(service.isDark).toBe(true);
  delete document.documentElement.dataset['theme'];
});

it('names the dark colours of pictures to Safari, which does not choose them by itself', async () => {
  vi.spyOn(navigator, 'vendor', 'get').mockReturnValue('Apple Computer, Inc.');
  vi.stubGlobal('matchMedia', () => Object.assign(new EventTarget(), { matches: false }));
  document.body.innerHTML = '<p><img src="/en/assets/images/a.svg"></p>';
  const service = TestBed.inject(ColorThemeService);
  service.initialize();
  // Ten characters are just enough for "a.svg#dark".
  const addresses = (): string[] => Array.from(document.images, (image) => image.getAttribute('src')!.slice(-10));
  expect(addresses()).toEqual(['ages/a.svg']);

  service.setMode('dark');
  document.body.insertAdjacentHTML('beforeend', '<p><img src="/en/assets/b.svg"><img src="/en/assets/c.png"></p>');
  // Added pictures are noticed by a mutation observer, which reports later, hence the waiting. The
  // PNG keeps its address.
  await vi.waitFor(() => expect(addresses()).toEqual(['a.svg#dark', 'b.svg#dark', 'sets/c.png']));
  document.images[2].src = '/en/assets/c.svg';
  await vi.waitFor(() => expect(addresses()[2]).toBe('c.svg#dark'));
  // No waiting here: a change of mode goes through the existing pictures synchronously.
  service.setMode('light');
  expect(addresses().join()).not.toContain('#dark');
  document.body.replaceChildren();
});
