/*
 * Describes the row that leads to Valtry in a settings menu, shown only for a home that has a
 * Sorvo and is eligible.
 */
import { inject } from '@angular/core';
import { hasSorvo } from '../../core/home/home';
import { whenHome } from '../../core/home/when-home';
import { SettingsMenuRow, skillIcon } from '../../core/settings-slots/settings-slots';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';

/**
 * Without an argument this needs an injection context. The navigator is fetched up front, since a
 * later click runs outside of one.
 */
export const valtryMenuEntry = (goTo = inject(GoToNavigator)): SettingsMenuRow => ({
  id: 'valtry',
  label: $localize`Valtry`,
  icon: skillIcon('valtry-skill-icon', 'valtry icon'),
  visible: whenHome((home) => hasSorvo(home) && home.isValtryEligible),
  open: () => goTo.valtrySettings(),
});
