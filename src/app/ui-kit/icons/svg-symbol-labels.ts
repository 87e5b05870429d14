/*
 * Gives the accessible names for symbols that carry a meaning of their own. The map is partial:
 * the directive falls back to the symbol's own name where no entry exists. The texts are looked up
 * again on each call.
 */
import type { SymbolName } from './symbol-names';

/** What screen readers say for a symbol that no template has labelled. */
export function svgSymbolToAriaLabelMap(osName: string): Partial<Record<SymbolName, string>> {
  // Held once because several drawings of the same button share it.
  const back = $localize`Back`;
  const close = $localize`Close`;
  const confirm = $localize`Confirm`;
  // Only reorder-rooms depends on osName: exactly 'iOS' gets the double-tap wording, any other
  // value the plain one.
  return {
    'back-button': back,
    'back-button-flat': back,
    'info-button': 'Info',
    'info-button-flat': 'Info',
    'close-button': close,
    'close-button-transparent': close,
    'close-button-flat': close,
    'ellipsis-button-flat': 'Menu',
    'confirm-button': confirm,
    'confirm-button-flat': confirm,
    'schedule-button-flat': $localize`Smart Schedule`,
    'copy-schedule-button-flat': $localize`Copy to other rooms`,
    'climate-report-button-flat': $localize`Climate Report`,
    'arrow-right': $localize`Forward`,
    edit: $localize`Edit`,
    'manual-overlay-filled': $localize`Manual control`,
    'no-remote-access': $localize`No remote access`,
    'reorder-rooms':
      osName === 'iOS' ? $localize`Reorder. Double tap and hold, then drag` : $localize`Reorder. Hold, then drag`,
  };
}
