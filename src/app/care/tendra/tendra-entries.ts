/*
 * Offers Tendra to the home screen, the demo and the settings menu as plain entries, without
 * pulling in the widget's code. The tile and the menu row share one eligibility check, and both
 * factories must be called in an injection context.
 */
import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { DemoTile, HomeTile } from '../../core/home-slots/home-slots';
import { SettingsMenuRow, skillIcon } from '../../core/settings-slots/settings-slots';
import { homeHasSorvoOrFreeFeatures } from '../../core/skills/home-skills';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { opensPanel } from '../../host/navigation/opens-panel';

/**
 * The dynamic import keeps the widget in a chunk of its own. A static import of it here would undo
 * that.
 */
const load = async () => (await import('./tendra-widget.component')).TendraWidgetComponent;
/**
 * Starts as false, so the entries stay hidden until eligibility is confirmed.
 */
const isEligible = () => toSignal(inject(FeatureEligibilityService).isEligibleForTendra$, { initialValue: false });

export function tendraTile(): HomeTile {
  const isAccessible = toSignal(homeHasSorvoOrFreeFeatures());
  const sorvo = inject(PublicSorvoService);
  const openPanel = opensPanel(inject(NavigationHelper).tendraPath);
  // Access is read at the tap, not when the tile is built, so a change in between counts. Without
  // access the tap leads to the assist offer instead of the panel.
  const open = () => (isAccessible() ? openPanel() : void sorvo.gotoAssistRoute());
  return { id: 'tendra', visible: isEligible(), load, open };
}

/**
 * Has no visibility check and no `open`, unlike the tile above, and needs no injection context.
 */
export const tendraDemoTile: DemoTile = { id: 'tendra', load };

export const tendraMenuEntry = (): SettingsMenuRow => ({
  id: 'tendra',
  label: $localize`Tendra`,
  icon: skillIcon('tendra-skill-icon', 'tendra icon'),
  visible: isEligible(),
  open: inject(GoToNavigator).tendraSettings,
});
