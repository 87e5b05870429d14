/*
 * Holds the rules for energy units that the settings pages share. The stored values 'unit' and
 * 'other' are folded into the single choice 'unit', and that choice is offered and accepted only
 * where generic units make sense.
 */
import { EnergyUnit } from '../../../core/energy/consumption';
import { DataSource } from '../../../core/energy/valtry-data';
import { Choice } from '../../../ui-kit/lists/choice-list.component';
import { formatUnitLabel } from '../../data/figures';

export const isGenericUnit = (unit: EnergyUnit | undefined): boolean => unit === 'unit' || unit === 'other';

/** The choice that stands for a stored unit. */
export const unitChoiceOf = (unit: EnergyUnit | undefined): EnergyUnit | null =>
  isGenericUnit(unit) ? 'unit' : (unit ?? null);

/**
 * The type demands a name for each unit except 'other'. The order of the keys is the order on
 * screen.
 */
const NAMES: Record<Exclude<EnergyUnit, 'other'>, string> = {
  m3: $localize`Cubic meters`,
  kWh: $localize`Kilowatt hours`,
  unit: $localize`Any other unit on your bill`,
};

/**
 * False gives m3 and kWh, true adds 'unit' as the last choice.
 */
export const unitChoices = (withGeneric: boolean): Choice<EnergyUnit>[] =>
  (Object.keys(NAMES) as (keyof typeof NAMES)[])
    .filter((unit) => withGeneric || !isGenericUnit(unit))
    .map((value) => ({ value, label: formatUnitLabel(value), secondary: NAMES[value] }));

/** Only bills come in generic units. */
export const unitFits = (dataSource: DataSource | null, unit: EnergyUnit | null): boolean =>
  !!dataSource && !!unit && (unit !== 'unit' || dataSource === 'heatingBills');
