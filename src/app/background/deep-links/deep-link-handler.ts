import { InjectionToken, Provider } from '@angular/core';

/** Opens the screen that the link names. Any answer but true leaves the link to the next handler. */
export type DeepLinkHandler = (link: string) => boolean | Promise<boolean>;

/** The handlers in the order in which they are asked. */
export const DEEP_LINK_HANDLER = new InjectionToken<readonly DeepLinkHandler[]>('DEEP_LINK_HANDLER');

/** The factory runs once, in an injection context. */
export const provideDeepLinkHandler = (factory: () => DeepLinkHandler): Provider => ({
  provide: DEEP_LINK_HANDLER,
  useFactory: factory,
  multi: true,
});
