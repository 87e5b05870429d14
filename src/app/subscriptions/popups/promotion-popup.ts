import { Signal, afterNextRender, inject } from '@angular/core';
import { assistBrand } from '../../core/skills/assist-brand';
import { PromotionStateService } from '../../core/skills/promotion-state.service';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { AnalyticsScope, analyticsScope } from '../../host/analytics/analytics-scope';
import {
  ContentAdditionalInfoComponent,
  ContentButtonTextComponent,
  ContentHeaderComponent,
  ContentTextComponent,
} from './reverse-trial-content';
import { ReverseTrialPanelComponent } from './reverse-trial-panel.component';

export const POPUP_PARTS = [
  ContentAdditionalInfoComponent,
  ContentButtonTextComponent,
  ContentHeaderComponent,
  ContentTextComponent,
  ReverseTrialPanelComponent,
] as const;

type PopupEvent = 'shown' | 'closed' | 'clicked';

interface Promotion {
  /** Nothing, where the address names no notification that we know. */
  notificationId: string | undefined;
  frame: Signal<ReverseTrialPanelComponent>;
  /** Where the popup's button leads. */
  leadsTo: 'home' | 'assist';
  track(event: PopupEvent): void;
}

export interface PromotionPopup {
  close(): void;
  act(): Promise<void>;
}

/** The two ways out of a popup. The first one taken dismisses its notification. For injection contexts. */
export function promotionPopup({ notificationId, frame, leadsTo, track }: Promotion): PromotionPopup {
  const promotions = inject(PromotionStateService);
  const sorvo = inject(PublicSorvoService);
  let isAnswered = false;
  let isLeaving = false;

  // A popup that is opened by its address has no promotions yet.
  promotions.load();
  afterNextRender(() => track('shown'));

  const answer = (event: PopupEvent): void => {
    if (isAnswered) return;
    isAnswered = true;
    if (notificationId) promotions.dismissNotification(notificationId);
    track(event);
  };
  return {
    close() {
      answer('closed');
      frame().collapsePanelAndNavigateToHome();
    },
    async act() {
      if (isLeaving) return;
      answer('clicked');
      if (leadsTo === 'home') return frame().collapsePanelAndNavigateToHome();
      isLeaving = true;
      await sorvo.gotoAssistRoute(true, false, false).finally(() => (isLeaving = false));
    },
  };
}

/** A popup of the reverse trial: all its events carry its notification. */
export function reverseTrialPopup(
  notificationId: string,
  frame: Promotion['frame'],
  leadsTo: Promotion['leadsTo'],
): PromotionPopup & { analytics: AnalyticsScope } {
  const brand = assistBrand();
  const analytics = analyticsScope(() => brand()?.reverseTrialCategory);
  const track = (event: PopupEvent): void => analytics.track(event, notificationId);
  return { ...promotionPopup({ notificationId, frame, leadsTo, track }), analytics };
}
