import { Routes } from '@angular/router';

const chat = async () =>
  (await import('./chat/intercom-messenger-container.component')).IntercomMessengerContainerComponent;

/** Below the "more" tab. Hosts open the chat with the home's product line in the address. */
export const supportRoutes: Routes = [
  { path: 'support', loadComponent: async () => (await import('./support-page/support.component')).SupportComponent },
  { path: 'intercom', loadComponent: chat },
  { path: 'intercom/line_lumo', loadComponent: chat },
  { path: 'intercom/pre_line_lumo', loadComponent: chat },
];
