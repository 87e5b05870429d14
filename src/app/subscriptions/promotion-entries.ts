/*
 * Contributes the Velino button and settings card, each shown by a signal and with its component
 * imported on demand, and starts the search for a waiting popup. velinoMenuCard and
 * openWaitingPopup call inject, so they need an injection context.
 */
import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeExtra } from '../core/home-slots/home-slots';
import { SettingsMenuCard } from '../core/settings-slots/settings-slots';
import { VELINO_AVAILABLE, homeHasVelinoSignal } from '../core/skills/home-skills';
import { PopupRedirectService } from './popups/popup-redirect.service';

/**
 * The default is evaluated on each call without an argument; a caller may pass its own signal
 * instead.
 */
export const velinoButton = (hasVelino = homeHasVelinoSignal()): HomeExtra => ({
  id: 'velino-button',
  visible: computed(() => !!hasVelino()),
  load: async () => (await import('./velino-entries/velino-button.component')).VelinoButtonComponent,
});

/**
 * Until VELINO_AVAILABLE has emitted, toSignal gives undefined, which is falsy.
 */
export const velinoMenuCard = (): SettingsMenuCard => ({
  id: 'velino',
  visible: toSignal(inject(VELINO_AVAILABLE)),
  load: async () =>
    (await import('./velino-entries/velino-settings-menu-item.component')).VelinoSettingsMenuItemComponent,
});

/** A popup that cannot be decided on now waits for the next visit. */
export const openWaitingPopup = (): Promise<void> =>
  inject(PopupRedirectService)
    .redirectToPopupIfNecessary()
    .catch(() => undefined);
