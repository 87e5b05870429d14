import { InjectionToken, Provider, WritableSignal, signal } from '@angular/core';
import type { TariffLinkingContext } from './linking-results';

/** What the steps of the linking share at the place where they are mounted. */
export const TARIFF_LINKING_FLOW = new InjectionToken<{
  context: TariffLinkingContext;
  /** The number is still there when the user comes back to ask for the e-mail again. */
  customerNumber: WritableSignal<string>;
}>('TARIFF_LINKING_FLOW');

export const provideLinkingFlow = (context: TariffLinkingContext): Provider => ({
  provide: TARIFF_LINKING_FLOW,
  useFactory: () => ({ context, customerNumber: signal('') }),
});
