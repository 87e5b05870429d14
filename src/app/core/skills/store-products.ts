/** Whose phone app surrounds the page, and what its store calls the app and the subscription. */
const MAKER = { packageName: 'example.kivo.app', productPrefix: 'example.kivo' };
const KALDERO = { packageName: 'example.kaldero.app', productPrefix: 'example.kaldero' };

export const storePackageName = (bundle: string | null): string => (bundle === 'KALDERO' ? KALDERO : MAKER).packageName;

const MAKER_PERIODS = [
  'monthly',
  'monthly.rev2',
  'monthly.rev3',
  'monthly.rev4',
  'monthly.rev5',
  'yearly.rev1',
  'yearly.rev2',
  'yearly.rev3',
  'yearly.rev4',
  'yearly.rev5',
  'yearly.rev6',
];

const productIds = (prefix: string, periods: readonly string[]): string[] =>
  periods.map((period) => `${prefix}.skills.sorvo.${period}`);

/** The products of the subscription, in every revision that the stores sell. */
export const SorvoProductIds: readonly string[] = [
  ...productIds(MAKER.productPrefix, MAKER_PERIODS),
  ...productIds(KALDERO.productPrefix, ['monthly', 'yearly']),
];

/** Partners whose homes send what the store said along with the request for promotions. */
export const StorePartnerList: readonly string[] = ['ZOLM', 'ZV_12M_SELVORA', 'ZV_12M_WEBSHOP'];
