import { EnergyUnit } from '../../../core/energy/consumption';
import { DataSource } from '../../../core/energy/valtry-data';
import { Choice } from '../../../ui-kit/lists/choice-list.component';
import { formatUnitLabel } from '../../data/figures';

export const isGenericUnit = (unit: EnergyUnit | undefined): boolean => unit === 'unit' || unit === 'other';

/** The choice that stands for a stored unit. */
export const unitChoiceOf = (unit: EnergyUnit | undefined): EnergyUnit | null =>
  isGenericUnit(unit) ? 'unit' : (unit ?? null);

export function unitChoices(withGeneric: boolean): Choice<EnergyUnit>[] {
  const choices: Choice<EnergyUnit>[] = [
    { value: 'm3', label: formatUnitLabel('m3'), secondary: $localize`Cubic meters` },
    { value: 'kWh', label: formatUnitLabel('kWh'), secondary: $localize`Kilowatt hours` },
    { value: 'unit', label: formatUnitLabel('unit'), secondary: $localize`Any other unit on your bill` },
  ];
  return withGeneric ? choices : choices.slice(0, -1);
}

/** Only bills come in generic units. */
export const unitFits = (dataSource: DataSource | null, unit: EnergyUnit | null): boolean =>
  !!dataSource && !!unit && (unit !== 'unit' || dataSource === 'heatingBills');
