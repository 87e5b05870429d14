import { Signal, computed, inject } from '@angular/core';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { assistDisplayName } from './home-skills';

/** All that differs between the two names under which the one subscription is sold. */
export interface AssistBrand {
  name: 'Sorvo' | 'Velino';
  type: 'sorvo' | 'velino';
  /** Texts and buttons wear the gradient. */
  ai: boolean;
  button: 'primary' | 'primary-ai';
  tertiaryButton: 'tertiary' | 'tertiary-ai';
  reverseTrialCategory: string;
  unsubscribeCategory: string;
  landingPath: string;
  paywallPath: string;
  settingsPath: string;
}

/** The brand of the subscription in this home; nothing before the home is known. For injection contexts. */
export function assistBrand(): Signal<AssistBrand | undefined> {
  const name = assistDisplayName();
  const paths = inject(NavigationHelper);
  return computed(() => {
    if (!name()) return undefined;
    return name() === 'Velino'
      ? {
          name: 'Velino',
          type: 'velino',
          ai: true,
          button: 'primary-ai',
          tertiaryButton: 'tertiary-ai',
          reverseTrialCategory: 'velinoReverseTrial',
          unsubscribeCategory: 'velinoUnsubscribe',
          landingPath: paths.velinoPath(),
          paywallPath: paths.velinoPaywallPath(),
          settingsPath: paths.velinoSettingsPath(),
        }
      : {
          name: 'Sorvo',
          type: 'sorvo',
          ai: false,
          button: 'primary',
          tertiaryButton: 'tertiary',
          reverseTrialCategory: 'zvReverseTrial',
          unsubscribeCategory: 'zvUnsubscribe',
          landingPath: paths.sorvoPath(),
          paywallPath: paths.sorvoPaywallPath(),
          settingsPath: paths.sorvoSettingsPath(),
        };
  });
}
