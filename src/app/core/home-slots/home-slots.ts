import { InjectionToken, Signal, Type } from '@angular/core';

/** Something that a feature shows on the home screen, loaded when it is first visible. */
export interface HomeSlotEntry {
  id: string;
  visible: Signal<boolean>;
  load(): Promise<Type<unknown>>;
  inputs?: Signal<Record<string, unknown>>;
}

/** A card in the grid, behind the rooms. Without `open` it handles its own taps. */
export interface HomeTile extends HomeSlotEntry {
  open?(): void;
}

/** A wide notice above the tiles. */
export interface HomeNotice extends HomeSlotEntry {
  /** It lies over the page and takes no room in it. */
  floats?: boolean;
}

/** A card of the demo home, behind its rooms. */
export interface DemoTile {
  /** The page that it opens, such as "air-comfort". */
  detail: string;
  load(): Promise<Type<unknown>>;
  inputs?: Record<string, unknown>;
}

export type HomeBannerId =
  | 'TARIFF_CROSS_SELLING'
  | 'SALES'
  | 'EQUIRA_HP'
  | 'ZV_PROMOTION'
  | 'ZV_12_MONTH_FREE_TRIAL'
  | 'VLY_PROMOTION'
  | 'VLY_OWD_SAVINGS'
  | 'VLY_READINGS'
  | 'ZV_LAST_RESORT_BANNER'
  | 'ITERABLE_BANNER'
  | 'PERMANENT_ASSIST_PROMOTION'
  | 'VELINO_REVERSE_TRIAL';

/** One banner at most is shown: the first whose check says yes. */
export interface HomeBanner {
  id: HomeBannerId;
  /** Without a component the home screen shows it in another place. */
  load?(): Promise<Type<unknown>>;
  shouldBeShownFn(): Promise<boolean>;
}

// The lists are in the order in which they appear. Their functions run in an injection context.
export const HOME_TILES = new InjectionToken<readonly (() => HomeTile)[]>('HOME_TILES', { factory: () => [] });
export const HOME_NOTICES = new InjectionToken<readonly (() => HomeNotice)[]>('HOME_NOTICES', { factory: () => [] });
export const HOME_BANNERS = new InjectionToken<readonly HomeBanner[]>('HOME_BANNERS', { factory: () => [] });

export const DEMO_TILES = new InjectionToken<readonly DemoTile[]>('DEMO_TILES', { factory: () => [] });

/** Opens a popup that waits for the user, if there is one. Called each time the home screen comes into view. */
export const OPEN_HOME_POPUP = new InjectionToken<() => unknown>('OPEN_HOME_POPUP', {
  factory: () => () => undefined,
});
