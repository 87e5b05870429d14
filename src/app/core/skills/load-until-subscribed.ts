import { Observable, combineLatest, map, merge, of, startWith, takeWhile, timer, withLatestFrom } from 'rxjs';
import { HomeFacade } from '../home/home.facade';
import { homeHasSorvo } from './home-skills';
import { isReverseTrial } from './skills';
import { SkillsFacade } from './skills.facade';

const loadTimes$ = merge(of(true), ...[3000, 6000, 9000, 20_000, 60_000].map((ms) => timer(ms).pipe(map(() => false))));

/**
 * Loads the home after a purchase, and again until it has the subscription: the backend may hear from the store later
 * than the phone does. Emits at each load, so that the caller can load what else depends on the subscription.
 */
export function loadUntilSubscribed(homeFacade: HomeFacade, skillsFacade: SkillsFacade): Observable<void> {
  const isSubscribed$ = combineLatest([homeHasSorvo(homeFacade), skillsFacade.sorvoDetails$]).pipe(
    map(([hasSorvo, details]) => hasSorvo && !isReverseTrial(details)),
    startWith(false),
  );
  return loadTimes$.pipe(
    withLatestFrom(isSubscribed$),
    takeWhile(([isFirst, isSubscribed]) => isFirst || !isSubscribed),
    map(() => homeFacade.refreshHome()),
  );
}
