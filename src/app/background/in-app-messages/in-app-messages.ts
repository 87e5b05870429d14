import { InjectionToken } from '@angular/core';
import type { IterableStore } from './iterable.store';

/** The marketing messages for this phone. A browser has none. */
export const IN_APP_MESSAGES = new InjectionToken<IterableStore | undefined>('IN_APP_MESSAGES', {
  factory: () => undefined,
});
