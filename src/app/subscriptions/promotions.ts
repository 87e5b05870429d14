import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, combineLatest, firstValueFrom, map } from 'rxjs';
import { quietly } from '../base/quietly';
import { PromotionStateService } from '../core/skills/promotion-state.service';
import { Promotion, PromotionsRecord, SorvoSkill, isReverseTrial } from '../core/skills/skills';
import { SkillsFacade } from '../core/skills/skills.facade';

const REVERSE_TRIAL_PROMOTION = 'zvReverseTrial';

export const LAST_RESORT_POPUPS = ['zvLastResortOfferIntroPopup', 'zvLastResortOfferExpiringPopup'] as const;

export const notificationIds = (record: PromotionsRecord | null | undefined): string[] =>
  record?.notifications?.map(({ id }) => id) ?? [];

/** The record of the subscription, for a home that is known to have one. It is loaded only when none is held. */
export async function heldOrLoadedSkill(skills: SkillsFacade): Promise<SorvoSkill | null> {
  if (!(await firstValueFrom(skills.hasSorvo$))) await firstValueFrom(quietly(() => skills.load()));
  return firstValueFrom(skills.sorvoDetails$);
}

/** The days that the promotion of the reverse trial still runs; nothing on its last day. For injection contexts. */
export function reverseTrialDays(): Signal<number | undefined> {
  const days = toSignal(inject(PromotionStateService).getRemainingPromotionDays$(REVERSE_TRIAL_PROMOTION));
  return computed(() => Math.max(0, days() ?? 0) || undefined);
}

/** The days until the free access ends, from 0 for today; nothing outside a reverse trial. For injection contexts. */
export function freeAccessDaysLeft(): Signal<number | undefined> {
  const skills = inject(SkillsFacade);
  const skill = toSignal(skills.sorvoDetails$);
  const days = toSignal(skills.sorvoDaysLeft$, { initialValue: 0 });
  return computed(() => (isReverseTrial(skill()) ? Math.max(0, days()) : undefined));
}

export interface LastResortOffer extends Promotion {
  discountPercentage?: number;
}

/** The last offer to a home that has not subscribed. The discounted one goes first. */
export const lastResortOffer$ = (promotions = inject(PromotionStateService)): Observable<LastResortOffer | null> =>
  combineLatest([
    promotions.getOngoingPromotion$('zvLastResortDiscounted'),
    promotions.getOngoingPromotion$('zvLastResort'),
  ]).pipe(map(([discounted, plain]) => discounted ?? plain));

/** "31.03.2025", in UTC like the terms of the offer. */
export function lastDayOf(offer: Promotion | null | undefined): string | undefined {
  return offer?.expiresAt && new Date(offer.expiresAt).toISOString().slice(0, 10).split('-').reverse().join('.');
}
