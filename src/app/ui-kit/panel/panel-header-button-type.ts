/*
 * Ties each kind of header button to the symbol drawn for it.
 */
import type { SymbolName } from '../icons/symbol-names';

export type PanelHeaderButtonType =
  'BACK' | 'CLOSE' | 'ELLIPSIS' | 'CHECKMARK' | 'SCHEDULE' | 'CLIMATE_REPORT' | 'COPY_SCHEDULE' | 'SETTINGS';

/**
 * The Record type makes the compiler demand a symbol for each new kind. BACK points right here;
 * the icon component turns it round.
 */
export const HEADER_BUTTON_SYMBOLS: Record<PanelHeaderButtonType, SymbolName> = {
  BACK: 'arrow-right',
  CLOSE: 'close-button-flat',
  ELLIPSIS: 'ellipsis-button-flat',
  CHECKMARK: 'confirm-button-flat',
  SCHEDULE: 'schedule-button-flat',
  CLIMATE_REPORT: 'climate-report-button-flat',
  COPY_SCHEDULE: 'copy-schedule-button-flat',
  SETTINGS: 'nav-bar-settings',
};
