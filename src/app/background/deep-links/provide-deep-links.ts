/*
 * Makes one handler provider of each entry in the link table, keeping the table's order.
 */
import { Provider } from '@angular/core';
import { provideDeepLinkHandler } from './deep-link-handler';
import { createHandler } from './deep-link-ways';
import { DEEP_LINKS } from './deep-links';

export const provideDeepLinks = (): Provider[] =>
  Object.entries(DEEP_LINKS).map(([name, link]) => provideDeepLinkHandler(createHandler(name, link)));
