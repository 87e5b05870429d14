import { DateTime } from '../../../base/time/date-time';
import { roundToDecimals } from '../../../base/values';
import { EquiraHpState, EquiraThermalState } from '../../../core/equira/equira';
import { ChartPoint, mapTimeSeriesSegmentToChartData } from './day-series';

export interface ChartSeriesInput {
  /** A series with another id is drawn anew. One with the same id moves to its new values. */
  id: string;
  data: readonly ChartPoint[];
  /** Written above its axis. */
  unit: string;
  /** Of a line: red, green and blue, as `rgb()` takes them. */
  color?: string;
}

/** What can be laid over the costs to explain them. The values are the ids of the series. */
export const TimeSeriesType = {
  PvProduction: 'pv',
  OutdoorTemperature: 'outdoorTemperature',
  EnergyPrice: 'energyPrices',
} as const;
export type TimeSeriesType = (typeof TimeSeriesType)[keyof typeof TimeSeriesType];

export interface SignalSeries extends Required<ChartSeriesInput> {
  id: TimeSeriesType;
  label: string;
  /** The label on the signal's button, where three buttons share a line. */
  shortLabel: string;
  /** Written behind a single value. */
  valueUnit: string;
}

/** The signals for which the record has data. The outdoor temperature counts only where Equira plans with it. */
export function signalsOf(
  day: DateTime,
  record: EquiraHpState,
  circuit: EquiraThermalState,
  currency: string,
): SignalSeries[] {
  const forecast = mapTimeSeriesSegmentToChartData(day, record.pvSystem?.productionForecastInW);
  const signals: SignalSeries[] = [
    {
      id: TimeSeriesType.PvProduction,
      label: $localize`Solar power`,
      shortLabel: $localize`:Short for solar power|:Solar`,
      data: forecast.map((point) => ({ ...point, value: roundToDecimals(point.value / 1000, 1) })),
      unit: 'kW',
      valueUnit: 'kW',
      color: 'var(--rgb-pv)',
    },
    {
      id: TimeSeriesType.OutdoorTemperature,
      label: $localize`Outdoor temperature`,
      shortLabel: $localize`:Short for the outdoor temperature|:Outdoors`,
      data: circuit.copOptimizationEnabled
        ? mapTimeSeriesSegmentToChartData(day, record.outdoorTemperatureInCelsius)
        : [],
      unit: '°C',
      valueUnit: '°C',
      color: 'var(--rgb-outdoor-temperature)',
    },
    {
      id: TimeSeriesType.EnergyPrice,
      label: $localize`Electricity price`,
      shortLabel: $localize`Price`,
      data: mapTimeSeriesSegmentToChartData(day, record.electricityPrices),
      unit: currency,
      valueUnit: `${currency}/kWh`,
      color: 'var(--rgb-energy-price)',
    },
  ];
  return signals.filter(({ data }) => data.length);
}
