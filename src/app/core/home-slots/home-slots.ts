import { InjectionToken, Signal, Type } from '@angular/core';

/** Something that a feature shows on the home screen, loaded when it is first visible. */
export interface HomeSlotEntry {
  id: string;
  /** Whether the home has the entry. Undefined while that is not known. */
  visible: Signal<boolean | undefined>;
  load(): Promise<Type<unknown>>;
  inputs?: Signal<Record<string, unknown>>;
  /** What a tap on the entry's card does. Without `open` the entry handles its own taps. */
  open?(): void;
}

export const TILE_ORDER = [
  'hourly-prices',
  'domestic-hot-water',
  'heat-pump-heating',
  'heat-pump-hot-water',
  'equira',
  'assist',
  'air-comfort',
  'geofencing',
  'torvella',
  'valtry',
  'tendra',
  'kaldero',
] as const;

/** A card in the grid, behind the rooms. */
export interface HomeTile extends HomeSlotEntry {
  id: (typeof TILE_ORDER)[number];
}

export const NOTICE_ORDER = [
  'unfinished-installation',
  'mounting-errors',
  'heat-pump-configuring',
  'room-guided-mode',
  'hourly-prices',
  'energy-readings',
  'add-device',
  'shop',
  'depleted-battery',
  'low-battery',
] as const;

/** A wide notice above the tiles. A home without rooms has no grid, and shows its tiles here too. */
export interface HomeNotice extends HomeSlotEntry {
  id: (typeof NOTICE_ORDER)[number];
  /** The columns that it takes: two, unless this says otherwise. */
  span?: Signal<1 | 2>;
}

/** An entry with a place of its own on the home screen. It brings its own margins, since it may show nothing. */
export interface HomeExtra extends Omit<HomeSlotEntry, 'open'> {
  id: 'velino-button' | 'incident' | 'tariff-banner' | 'in-app-overlays' | 'co-branding';
}

export const BANNER_ORDER = [
  'TARIFF_CROSS_SELLING',
  'SALES',
  'EQUIRA_HP',
  'ZV_PROMOTION',
  'ZV_12_MONTH_FREE_TRIAL',
  'VLY_PROMOTION',
  'VLY_OWD_SAVINGS',
  'VLY_READINGS',
  'ZV_LAST_RESORT_BANNER',
  'ITERABLE_BANNER',
  'PERMANENT_ASSIST_PROMOTION',
  'VELINO_REVERSE_TRIAL',
] as const;
export type HomeBannerId = (typeof BANNER_ORDER)[number];

/** The home screen shows the first banner whose check says yes. That of the Velino trial is below the home's name. */
export interface HomeBanner {
  id: HomeBannerId;
  load(): Promise<Type<unknown>>;
  shouldBeShownFn(): Promise<boolean>;
}

export const DEMO_TILE_ORDER = ['air-comfort', 'geofencing', 'valtry', 'tendra', 'assist'] as const;

/** A card of the demo home, behind its rooms. */
export interface DemoTile {
  /** Names the card, and the page that it opens. */
  id: (typeof DEMO_TILE_ORDER)[number];
  load(): Promise<Type<unknown>>;
  inputs?: Record<string, unknown>;
}

export const DEMO_TILES = new InjectionToken<readonly DemoTile[]>('DEMO_TILES', { factory: () => [] });
