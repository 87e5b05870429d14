// Written by artwork/build-sprites.ts. To add a symbol, put its drawing into artwork/icons/<sprite> and run the script.
export interface SpriteSymbols {
  /**
   * Each key is a sprite file and its union lists the symbols drawn in it. This is the file that
   * the directive takes when a template names none.
   */
  icons:
    | 'air-comfort'
    | 'air-conditioning-tavra-auto'
    | 'air-conditioning-tavra-cool'
    | 'air-conditioning-tavra-dry'
    | 'air-conditioning-tavra-fan-speed'
    | 'air-conditioning-tavra-heat'
    | 'air-conditioning-v3p-auto'
    | 'air-conditioning-v3p-cool'
    | 'air-conditioning-v3p-dry'
    | 'air-conditioning-v3p-fan'
    | 'air-conditioning-v3p-heat'
    | 'air-conditioning-widget-auto'
    | 'air-conditioning-widget-cool'
    | 'air-conditioning-widget-dry'
    | 'air-conditioning-widget-fan'
    | 'air-conditioning-widget-heat'
    | 'arrow-right'
    | 'away-mode'
    | 'back-button'
    | 'back-button-flat'
    | 'battery-depleted'
    | 'battery-low'
    | 'bell'
    | 'boost'
    | 'cart'
    | 'check-sign'
    | 'checkbox-checked'
    | 'checkbox-unchecked'
    | 'climate-report-button-flat'
    | 'close'
    | 'close-button'
    | 'close-button-flat'
    | 'close-button-transparent'
    | 'confirm-button'
    | 'confirm-button-flat'
    | 'copy'
    | 'copy-schedule-button-flat'
    | 'devices'
    | 'edit'
    | 'electricity-tariff'
    | 'ellipsis-button-flat'
    | 'equira-hp'
    | 'error-icon'
    | 'geofencing'
    | 'heat-pump'
    | 'holiday-mode'
    | 'home-details'
    | 'home-mode'
    | 'hot-water-off'
    | 'hot-water-offline'
    | 'hot-water-on'
    | 'infinity'
    | 'infinity-small'
    | 'info-button'
    | 'info-button-flat'
    | 'info-icon'
    | 'manual-overlay-filled'
    | 'manual-overlay-stroke'
    | 'nav-bar-exit'
    | 'nav-bar-home'
    | 'nav-bar-more'
    | 'nav-bar-settings'
    | 'next-time-block'
    | 'no-remote-access'
    | 'offline'
    | 'open-window'
    | 'paste'
    | 'people'
    | 'plus'
    | 'power-off'
    | 'radiocheck'
    | 'reorder-rooms'
    | 'schedule-button-flat'
    | 'smart-schedule-resume'
    | 'star'
    | 'success-icon'
    | 'warning-icon'
    | 'warning-sign'
    | 'weather-adaptation'
    | 'wrench';
  deviceIcons:
    | 'qnl-outline';
  valtryIcons:
    | 'heating-insights-away'
    | 'heating-insights-clock';
  /**
   * The same name also stands in icons and heatPumpIcons. A symbol name alone therefore does not
   * tell which file is meant.
   */
  equiraIcons:
    | 'equira-hp';
  heatPumpIcons:
    | 'equira-hp';
  /**
   * Also present in icons, so a template that leaves out appSvgSpriteFile gets the drawing of the
   * general file instead.
   */
  tariffIcons:
    | 'electricity-tariff';
  /**
   * This symbol is not in icons, so a template must name the sprite file along with it.
   */
  sorvoIcons:
    | 'checkmark';
  sorvoUpsellingIcons:
    | 'checkmark';
  domesticHotWaterIcons:
    | 'home-away-person';
}

/**
 * Follows the keys above, so a new sprite needs no second entry here.
 */
export type SvgSpriteFile = keyof SpriteSymbols;
/**
 * The union over all files, with repeated names merged. It does not tie a symbol to its file:
 * checkmark together with icons passes the type check although that file lists no such symbol.
 */
export type SymbolName = SpriteSymbols[SvgSpriteFile];
