import { createActionGroup, createFeature, createReducer, emptyProps, on, props } from '@ngrx/store';
import { SevenDayForecastPerBiddingZone } from './prices';

export const PriceForecastActions = createActionGroup({
  source: 'Tariff Electricity Price Forecast',
  events: {
    'Load Seven Day Forecast': emptyProps(),
    'Seven Day Forecast Loaded': props<{ sevenDayForecastPerBiddingZone: SevenDayForecastPerBiddingZone }>(),
    'Loading Seven Day Forecast Failed': emptyProps(),
  },
});

interface PriceForecastState {
  sevenDayForecastPerBiddingZone: SevenDayForecastPerBiddingZone | undefined;
  isLoading: boolean;
}

const initialState: PriceForecastState = {
  sevenDayForecastPerBiddingZone: undefined,
  isLoading: false,
};

export const priceForecastFeature = createFeature({
  name: 'tariffElectricityPriceForecast',
  reducer: createReducer(
    initialState,
    on(PriceForecastActions.loadSevenDayForecast, (state): PriceForecastState => ({ ...state, isLoading: true })),
    on(PriceForecastActions.sevenDayForecastLoaded, (_, { sevenDayForecastPerBiddingZone }): PriceForecastState => ({
      ...initialState,
      sevenDayForecastPerBiddingZone,
    })),
    on(PriceForecastActions.loadingSevenDayForecastFailed, () => initialState),
  ),
});
