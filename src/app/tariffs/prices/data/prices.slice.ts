import { createActionGroup, createFeature, createReducer, emptyProps, on, props } from '@ngrx/store';
import { BIDDING_ZONES, PriceRange } from './prices';

export const PricesActions = createActionGroup({
  source: 'Tariff Electricity Prices',
  events: {
    'initialized effects module': emptyProps(),
    'Clock Ticked': props<{ now: string }>(),
    'Trigger Price Range Update': emptyProps(),
    'Updated Price Range': props<{ priceRange: PriceRange }>(),
    'Energy Prices Permission Loaded': props<{ canAccessEnergyPrices: boolean }>(),
    'User Not Permitted To Access Tariff Features': emptyProps(),
    'Price Range Update Failed': props<{ error: string }>(),
  },
});

export type ElectricityPricesState =
  | { kind: 'Init' }
  | { kind: 'AccessAllowed'; priceRange: PriceRange | null }
  | { kind: 'NoAccess' }
  | { kind: 'DataFetchingError' };

export const pricesFeature = createFeature({
  name: 'tariffElectricityPrices',
  reducer: createReducer(
    { kind: 'Init' } as ElectricityPricesState,
    on(PricesActions.energyPricesPermissionLoaded, (_, { canAccessEnergyPrices }): ElectricityPricesState =>
      canAccessEnergyPrices ? { kind: 'AccessAllowed', priceRange: null } : { kind: 'NoAccess' },
    ),
    on(PricesActions.updatedPriceRange, (_, { priceRange }): ElectricityPricesState => ({
      kind: 'AccessAllowed',
      priceRange,
    })),
    on(PricesActions.priceRangeUpdateFailed, (): ElectricityPricesState => ({ kind: 'DataFetchingError' })),
    on(PricesActions.userNotPermittedToAccessTariffFeatures, (): ElectricityPricesState => ({ kind: 'NoAccess' })),
  ),
});

export const { selectTariffElectricityPricesState } = pricesFeature;

export function isUpdateNeeded(state: ElectricityPricesState, now: string): boolean {
  if (state.kind !== 'AccessAllowed') return state.kind !== 'NoAccess';
  // Without a range the first request is still under way.
  const { priceRange } = state;
  return !!priceRange && BIDDING_ZONES.some((zone) => Date.parse(priceRange[zone].ttl) < Date.parse(now));
}
