/*
 * Translates between the paywall's offers and the messages of the two phone stores. startPayload
 * shapes the question, while isCancellation and errorCodeOf read the reason in the answer.
 */
import { AssistPaywallOffer } from '../../../core/skills/skills';
import { HostOs, ToHost } from '../../../host/bridge/host-messages';

/**
 * The keys serve as error codes in the state and in the log. Values are compared strictly, so the
 * number 3 gives BILLING_UNAVAILABLE, but the text "3" or an unlisted 9 gives undefined.
 */
const AndroidBillingResponseCode = {
  OK: 0,
  USER_CANCELED: 1,
  SERVICE_UNAVAILABLE: 2,
  BILLING_UNAVAILABLE: 3,
  ITEM_UNAVAILABLE: 4,
  DEVELOPER_ERROR: 5,
  ERROR: 6,
  ITEM_ALREADY_OWNED: 7,
  ITEM_NOT_OWNED: 8,
  NETWORK_ERROR: 12,
  SERVICE_DISCONNECTED: -1,
  FEATURE_NOT_SUPPORTED: -2,
  SERVICE_TIMEOUT: -3,
};

/**
 * iOS sends the name itself, so the list just filters out unknown reasons.
 */
const IosPurchaseErrorCode = [
  'paymentsDisabled',
  'purchaseDisabled',
  'receiptNotFoundOrInvalid',
  'noRestorableProductsFound',
  'paymentCancelled',
  'paymentNotAllowed',
  'storeProductNotAvailable',
  'cloudServiceNetworkConnectionFailed',
  'privacyAcknowledgementRequired',
  'invalidOfferIdentifier',
  'ineligibleForOffer',
  'unknown',
];

/** What the store of this system needs to sell an offer. Other systems have no store. */
export function startPayload(
  os: HostOs,
  { productId, basePlanId, offerId }: AssistPaywallOffer,
): ToHost['startSubscription']['payload'] | undefined {
  // Without an offerId the key is left out, not set to undefined.
  const product = { productId, ...(offerId && { offerId }) };
  if (os === 'IOS') return { id: productId, ...product };
  return os === 'ANDROID' ? { ...product, planId: basePlanId } : undefined;
}

/**
 * Needs no system, because a text and a number cannot be confused.
 */
export const isCancellation = (reason: unknown): boolean =>
  reason === 'paymentCancelled' || reason === AndroidBillingResponseCode.USER_CANCELED;

/** The name of a failure, if the store of this system knows it. */
export const errorCodeOf = (os: HostOs, reason: unknown): string | undefined =>
  os === 'IOS'
    ? IosPurchaseErrorCode.find((name) => name === reason)
    : Object.entries(AndroidBillingResponseCode).find(([, code]) => code === reason)?.[0];
