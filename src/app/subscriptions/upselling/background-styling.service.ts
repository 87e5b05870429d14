import { Injectable } from '@angular/core';

const BACKGROUND = '--color-background-primary-lvl-0';

/** Paints the ground of the whole application, for a page that must match a screen of the phone app. */
@Injectable({ providedIn: 'root' })
export class BackgroundStylingService {
  setAppBackground(colour: string): void {
    document.body.style.setProperty(BACKGROUND, colour);
  }

  /** The theme's own colour shows again, also when the theme has changed in the meantime. */
  resetAppBackground(): void {
    document.body.style.removeProperty(BACKGROUND);
  }
}
