export interface SorvoSkill {
  source: 'PURCHASE' | 'SUBSCRIPTION' | 'PARTNER' | 'KIVO_MANAGED';
  /** Of a subscription. */
  status?: 'ACTIVE' | 'CANCELLED';
  /** Of a grant by the maker. */
  type?: 'TRIAL' | 'PRE_TAVRA_DEVICE' | 'KIVO_MANAGED';
  freeTrial?: { active: boolean };
  /** The signed-in user owns the subscription. */
  fromRequestingUser?: boolean;
  startDate?: string;
  expirationDate?: string;
  store?: 'apple' | 'google';
  billingPeriod?: string;
}

/** Skill records by skill name. */
export type SkillsMap = { SORVO?: SorvoSkill[]; EQUIRA_HP?: SorvoSkill[] } & Record<string, unknown>;

/** The first record counts. */
export const sorvoSkillOf = (skills: SkillsMap | null | undefined): SorvoSkill | null => skills?.SORVO?.[0] ?? null;

/** A reverse trial is the subscription as a gift for a limited time. Nobody is charged when it ends. */
export const isReverseTrial = (skill: SorvoSkill | null | undefined): boolean =>
  skill?.source === 'KIVO_MANAGED' && skill.type === 'TRIAL' && !!skill.expirationDate;

export interface Promotion {
  id: string;
  expiresAt?: string;
  [field: string]: unknown;
}

export interface PromotionNotification {
  id: string;
  [field: string]: unknown;
}

export interface PromotionsRecord {
  promotions: Promotion[];
  notifications: PromotionNotification[];
}

export interface AssistPaywallOffer {
  productId: string;
  basePlanId?: string;
  offerId?: string;
  price: number;
  priceWithoutDiscount?: number;
  currency: string;
}

export interface AssistPaywallOffers {
  type: string;
  monthlyOffer?: AssistPaywallOffer;
  yearlyOffer?: AssistPaywallOffer;
}

/** Sent with the requests for promotions and offers. */
export interface StorefrontBody {
  packageName: string;
  platform: 'google' | 'apple';
  product: 'SORVO';
  /** What the phone's store said, passed on unread. */
  storeJson: unknown;
  partner?: string;
}
