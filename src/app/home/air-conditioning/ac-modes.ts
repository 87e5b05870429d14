/*
 * Gives an air-conditioning mode its icon and its translated name.
 */
import { AcMode } from '../../core/zones/zone';
import { SymbolName } from '../../ui-kit/icons/symbol-names';

/**
 * 'COOL' becomes 'air-conditioning-v3p-cool'. The cast is needed because toLowerCase() is typed as
 * returning a plain string.
 */
export const modeSymbol = (mode: AcMode): SymbolName =>
  `air-conditioning-v3p-${mode.toLowerCase() as Lowercase<AcMode>}`;

/** What the air conditioning does when it follows no temperature. */
export function acModeName(mode: AcMode | undefined): string {
  // A missing mode falls through to the default and reads "On".
  switch (mode) {
    case 'COOL':
      return $localize`:Mode of air conditioning:Cool`;
    case 'HEAT':
      return $localize`:Mode of air conditioning:Heat`;
    case 'DRY':
      return $localize`:Mode of air conditioning:Dry`;
    case 'FAN':
      return $localize`:Mode of air conditioning:Fan`;
    case 'AUTO':
      return $localize`:Mode of air conditioning:Auto`;
    default:
      return $localize`On`;
  }
}
