/*
 * Answers for each subscription banner whether it should appear, from the first values of the
 * streams about the home, its skills and its promotions. The checks are asynchronous, and an
 * injection context does not outlive an await. Services are therefore injected in default
 * parameters or before the first await, and a new check has to do the same.
 */
import { inject } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { HomeFacade } from '../../core/home/home.facade';
import { VELINO_AVAILABLE, homeHasSorvo, homeHasVelino } from '../../core/skills/home-skills';
import { PromotionStateService } from '../../core/skills/promotion-state.service';
import { Promotion } from '../../core/skills/skills';
import { SkillsFacade } from '../../core/skills/skills.facade';
import { PersistedJson, persistedJson } from '../../core/stored-items/persisted-json';
import { isReverseTrial } from '../../core/skills/skills';
import { heldOrLoadedSkill, lastResortOffer$, notificationIds } from '../promotions';
import { activeCampaign$, campaignDismissal } from './sales-campaigns';

/** The first that is pending is shown. */
export const REVERSE_TRIAL_BANNERS = ['zvTrialIntroBanner', 'zvTrialKeepZVBanner'] as const;

/** The last-resort banner has no notification to dismiss, so we remember for which offer it was closed. */
export const closedLastResortOffer = (): PersistedJson<string> => persistedJson('lastResortBannerClosed');
/**
 * Both parts count: id "a" with end "b" gives "a,b", so the same offer with a new end has a new
 * key and its banner may appear again.
 */
export const offerKey = ({ id, expiresAt }: Promotion): string => [id, expiresAt].join();

/**
 * If the stream completes without a value, the default gives undefined instead of a rejection. An
 * error in the stream still rejects.
 */
const pendingIds = async (promotions: PromotionStateService): Promise<string[]> =>
  notificationIds(await firstValueFrom(promotions.load(), { defaultValue: undefined }));

export async function canShowSalesBanner(): Promise<boolean> {
  const campaign = await firstValueFrom(activeCampaign$());
  return !!campaign && campaignDismissal(campaign).get() !== 'CLOSED';
}

export async function canShowReverseTrialBanner(promotions = inject(PromotionStateService)): Promise<boolean> {
  if (!(await firstValueFrom(inject(VELINO_AVAILABLE)))) return false;
  const pending = await pendingIds(promotions);
  // One pending notification of the two is enough here.
  return REVERSE_TRIAL_BANNERS.some((id) => pending.includes(id));
}

export async function canShowTwelveMonthsBanner(promotions = inject(PromotionStateService)): Promise<boolean> {
  // A home with the subscription is turned away before the promotions are loaded.
  return !(await firstValueFrom(homeHasSorvo())) && (await pendingIds(promotions)).includes('zvOneYearFree');
}

export async function canShowLastResortBanner(promotions = inject(PromotionStateService)): Promise<boolean> {
  const closed = closedLastResortOffer();
  if (await firstValueFrom(homeHasSorvo())) return false;
  // Waits for the load so that the offer is read afterwards; the loaded value itself is not used.
  await firstValueFrom(promotions.load());
  // The service is passed in because nothing can be injected any more after the awaits above.
  const offer = await firstValueFrom(lastResortOffer$(promotions));
  return !!offer && (await closed.read()) !== offerKey(offer);
}

export async function canShowAssistPromotionBanner(homes = inject(HomeFacade)): Promise<boolean> {
  if (await firstValueFrom(homeHasSorvo(homes))) return false;
  // Waits until a home is there, since the stream may emit empty values first. A home with zero
  // zones gets no banner.
  return (await firstValueFrom(homes.home$.pipe(filter((home) => !!home)))).zonesCount > 0;
}

export async function canShowVelinoReverseTrialBanner(skills = inject(SkillsFacade)): Promise<boolean> {
  return (await firstValueFrom(homeHasVelino())) && isReverseTrial(await heldOrLoadedSkill(skills));
}
