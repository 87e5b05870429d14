import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';

const chat = lazy(
  async () => (await import('./chat/intercom-messenger-container.component')).IntercomMessengerContainerComponent,
);

export const supportRoutes: FeatureRoutes = {
  more: [
    {
      path: 'support',
      loadComponent: lazy(async () => (await import('./support-page/support.component')).SupportComponent),
    },
    // Phone apps open the chat with the home's product line in the address.
    ...['intercom', 'intercom/line_lumo', 'intercom/pre_line_lumo'].map((path) => ({ path, loadComponent: chat })),
  ],
};
