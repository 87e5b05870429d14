import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { differenceInDays, startOfDay } from 'date-fns';
import { Observable, combineLatest, filter, first, map, startWith } from 'rxjs';
import { injectClockTicks } from '../../base/time/clock-ticks';
import { inHomeTimeZone, now, toDateTime } from '../../base/time/date-time';
import { SkillsActions } from './skills.actions';
import { selectEquiraSkill, selectSorvoSkill, skillsFeature } from './skills.slice';

/** What the home's subscription allows, as the subscriptions backend knows it. */
@Injectable({ providedIn: 'root' })
export class SkillsFacade {
  private readonly store = inject(Store);

  readonly loading$ = this.store.select(skillsFeature.selectLoading);
  readonly loadingFailed$ = this.store.select(skillsFeature.selectLoadingFailed);
  readonly hasLoadedOnce$ = this.store.select(skillsFeature.selectHasLoadedOnce);
  readonly sorvoDetails$ = this.store.select(selectSorvoSkill);
  readonly equiraDetails$ = this.store.select(selectEquiraSkill);
  readonly hasSorvo$ = this.sorvoDetails$.pipe(map((skill) => !!skill));

  private readonly sorvo$ = this.sorvoDetails$.pipe(filter((skill) => !!skill));
  /** Whole days until the day of the expiry begins in the home. */
  readonly sorvoDaysLeft$ = combineLatest([this.sorvo$, injectClockTicks().pipe(startWith(undefined))]).pipe(
    map(([{ expirationDate }]) => differenceInDays(startOfDay(inHomeTimeZone(expirationDate)), now())),
  );
  readonly zvStartDate$ = this.sorvo$.pipe(map(({ startDate }) => toDateTime(startDate)));

  /** Starts at once. The answer comes when the load has ended. */
  load(): Observable<boolean> {
    this.store.dispatch(SkillsActions.loadSkills());
    return this.loading$.pipe(first((loading) => !loading));
  }
}
