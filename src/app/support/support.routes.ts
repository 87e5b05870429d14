import { Routes } from '@angular/router';
import { IntercomMessengerContainerComponent } from './chat/intercom-messenger-container.component';
import { SupportComponent } from './support-page/support.component';

/** Below the "more" tab. Phone apps open the chat with the home's product line in the address. */
export const supportRoutes: Routes = [
  { path: 'support', component: SupportComponent },
  ...['intercom', 'intercom/line_lumo', 'intercom/pre_line_lumo'].map((path) => ({
    path,
    component: IntercomMessengerContainerComponent,
  })),
];
