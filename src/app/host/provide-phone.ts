import { Provider } from '@angular/core';
import { PhoneWebViewService } from './bridge/phone-web-view.service';
import { WebViewService } from './bridge/web-view.service';
import { StackRouter } from './navigation/stack-router.service';
import { TabStackRouter } from './navigation/tab-stack-router.service';

/** For pages inside the phone app. A browser does without this code. */
export const providePhone = (): Provider[] => [
  { provide: StackRouter, useExisting: TabStackRouter },
  { provide: WebViewService, useExisting: PhoneWebViewService },
];
