import { EnergyUnit } from './consumption';

export type DataSource = 'heatingBills' | 'meterReadings';

export interface VlySettings {
  dataSource?: DataSource;
  consumptionUnit?: EnergyUnit;
  preferredEnergyUnit?: EnergyUnit;
  /** The only field where the backend has no settings of the home yet. */
  noData?: true;
}

export interface HeatingBill {
  id: string;
  startDate: string;
  endDate: string;
  /** In the consumption unit of the settings. */
  consumption: number;
  unitPriceInCents: number;
}

export interface MeterReading {
  id: string;
  date: string;
  reading: number;
}

export interface EnergyTariff {
  id: string;
  tariffInCents: number;
  unit: EnergyUnit;
  startDate: string;
  /** Absent while the tariff still runs. */
  endDate?: string | null;
}

export interface SavingsAdvice {
  /** What open-window detection would save. */
  owd?: { savingsInCents: number; currencySign: string };
}
