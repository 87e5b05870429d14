import { inject } from '@angular/core';
import { differenceInDays } from 'date-fns';
import { firstValueFrom } from 'rxjs';
import { homeHasVelino } from '../../core/skills/home-skills';
import { SkillsFacade } from '../../core/skills/skills.facade';
import { PersistedJson, persistedJson } from '../../core/stored-items/persisted-json';
import { heldOrLoadedSkill } from '../promotions';

const NEW_FOR_DAYS = 14;

export const velinoOnboardingSeen = (): PersistedJson<boolean> => persistedJson('velinoOnboardingSeen');

/** Velino introduces itself once, in its first two weeks in a home. Long-standing users are spared it on a new phone. */
export async function shouldVelinoOnboardingBeShownFn(): Promise<boolean> {
  const seen = velinoOnboardingSeen();
  const skills = inject(SkillsFacade);
  if (!(await firstValueFrom(homeHasVelino()))) return false;
  const startDate = (await heldOrLoadedSkill(skills))?.startDate;
  return !!startDate && differenceInDays(new Date(), startDate) < NEW_FOR_DAYS && !(await seen.read());
}
