import { inject } from '@angular/core';
import { whenHome } from '../../core/home/when-home';
import { SettingsMenuRow, skillIcon } from '../../core/settings-slots/settings-slots';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';

export const valtryMenuEntry = (goTo = inject(GoToNavigator)): SettingsMenuRow => ({
  id: 'valtry',
  label: $localize`Valtry`,
  icon: skillIcon('valtry-skill-icon', 'valtry icon'),
  visible: whenHome(({ skills, isValtryEligible }) => skills.includes('SORVO') && isValtryEligible),
  open: () => goTo.valtrySettings(),
});
