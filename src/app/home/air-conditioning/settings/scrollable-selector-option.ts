import { SymbolName } from '../../../ui-kit/icons/symbol-names';

/** One entry of the strip, with one picture at most. */
export interface ScrollableSelectorOption {
  id: string;
  /** Stands under the option while it is chosen. */
  label: string;
  icon?: SymbolName;
  fanLevel?: string;
  verticalSwing?: string;
  horizontalSwing?: string;
}
