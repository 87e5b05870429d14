import { InjectionToken } from '@angular/core';
import { Observable, of } from 'rxjs';
import { DemoTile, HomeBanner, HomeExtra, HomeNotice, HomeTile } from '../home-slots/home-slots';
import { SettingsMenuEntry } from '../settings-slots/settings-slots';

/**
 * What a feature shows on screens that know nothing of it. Each entry's id gives its place. The functions run in an
 * injection context, each time the screen is created.
 */
export interface FeatureEntries {
  tiles?: (() => HomeTile)[];
  notices?: (() => HomeNotice)[];
  extras?: (() => HomeExtra)[];
  banners?: HomeBanner[];
  /** Each opens its popup if one waits for the user. Called each time the home screen comes into view. */
  popups?: (() => unknown)[];
  demoTiles?: DemoTile[];
  menu?: (() => SettingsMenuEntry)[];
}

/** The entries of all features. The list comes once the room tiles stand, so that no feature slows the start. */
export const HOME_ENTRIES = new InjectionToken<Observable<FeatureEntries>>('HOME_ENTRIES', { factory: () => of({}) });

export const inOrder = <T extends { id: string }>(order: readonly string[], entries: readonly T[] = []): T[] =>
  [...entries].sort((a, b) => order.indexOf(a.id) - order.indexOf(b.id));
