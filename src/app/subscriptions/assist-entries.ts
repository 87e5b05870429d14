/*
 * Describes the assistant's entries on the home screen and in the settings menu as objects whose
 * changing parts are signals, so that they follow the home without being built again. The
 * functions inject services and need an injection context, while the demo tile is a constant. Both
 * tiles share one loader, which imports the widget when it is called.
 */
import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IS_WEBVIEW } from '../base/is-webview';
import { DemoTile, HomeTile } from '../core/home-slots/home-slots';
import { SettingsMenuRow, skillIcon } from '../core/settings-slots/settings-slots';
import { assistBrand } from '../core/skills/assist-brand';
import { assistDisplayName, homeHasSorvoSignal } from '../core/skills/home-skills';
import { PublicSorvoService } from '../core/skills/public-sorvo.service';
import { SkillsFacade } from '../core/skills/skills.facade';
import { CompatibilityService } from '../host/bridge/compatibility.service';
import { GoToNavigator } from '../host/navigation/go-to-navigator';
import { reloadSkillsAfterPaywall } from './status/sorvo-paywall-helper.service';
import { isSwitchedOffByPartner } from './status/switched-off';

const load = async () => (await import('./assist-widget.component')).AssistWidgetComponent;

export function assistTile(): HomeTile {
  const sorvo = inject(PublicSorvoService);
  // Settled once, when the tile is made. A browser can always lead to the offer; a web view can do
  // so only if the app supports the redirect.
  const hasWayToOffer = !inject(IS_WEBVIEW) || inject(CompatibilityService).supportsSorvoUpsellingAppRedirect();
  // The tile compares this strictly with false, so an undefined answer keeps it hidden.
  const homeHasSorvo = homeHasSorvoSignal();
  const brand = assistBrand();
  return {
    id: 'assist',
    visible: computed(() => hasWayToOffer && homeHasSorvo() === false),
    load,
    inputs: computed(() => ({ type: brand()?.type })),
    open: () => void sorvo.gotoAssistRoute(),
  };
}

export const assistDemoTile: DemoTile = { id: 'assist', load, inputs: { type: 'velino' } };

export function sorvoMenuRow(): SettingsMenuRow {
  // The menu makes this row in homes of both lines, so the reload serves Velino too.
  reloadSkillsAfterPaywall();
  const goTo = inject(GoToNavigator);
  const assistName = assistDisplayName();
  // Undefined until the stream first emits, which `!hasSorvo()` alone would take for "no
  // subscription". The row therefore counts as inactive only if the home's own signal says false
  // as well: undefined here and true there leaves it active.
  const hasSorvo = toSignal(inject(SkillsFacade).hasSorvo$);
  // The home is known long before the subscription is.
  const homeHasSorvo = homeHasSorvoSignal();
  const isSwitchedOff = isSwitchedOffByPartner();
  return {
    id: 'sorvo',
    label: assistName,
    icon: skillIcon('sorvo-skill-icon', 'sorvo icon'),
    visible: computed(() => assistName() === 'Sorvo'),
    isInactive: computed(() => !hasSorvo() && homeHasSorvo() === false),
    marker: computed(() => (isSwitchedOff() ? $localize`:State of a subscription:Inactive` : undefined)),
    open: () => goTo.sorvoSettings(),
  };
}
