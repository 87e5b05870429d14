import { InjectionToken, inject } from '@angular/core';
import { Observable, distinctUntilChanged, filter, map } from 'rxjs';
import { HomeFacade } from './home.facade';

const FEATURE_FLAGS = [
  'EQUIRA_HP_TESTER',
  'FIGMA_USER_TEST_MOUNTING',
  'FIGMA_USER_TEST_INSTALLATION',
  'DEBUG_MENU_ENABLED',
  'ASSIST_BANNER_TEST_HIDE_DISMISSAL',
  'SALES_BANNER_UK_Q4_2024',
] as const;

export type FeatureFlag = (typeof FEATURE_FLAGS)[number];

const flagToken = (flag: FeatureFlag): InjectionToken<Observable<boolean>> =>
  new InjectionToken(`HAS_FEATURE_FLAG_${flag}`, {
    providedIn: 'root',
    factory: () =>
      inject(HomeFacade).home$.pipe(
        filter((home) => !!home),
        map((home) => home.enabledFeatures.includes(flag)),
        distinctUntilChanged(),
      ),
  });

/** For each flag a stream that tells whether the current home has it. Silent until a home has loaded. */
export const FEATURE_FLAG_TOKENS = Object.fromEntries(FEATURE_FLAGS.map((flag) => [flag, flagToken(flag)])) as Readonly<
  Record<FeatureFlag, InjectionToken<Observable<boolean>>>
>;
