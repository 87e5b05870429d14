import { EnvironmentProviders, InjectionToken, Provider } from '@angular/core';

/** Something that only some pages need. */
export type PagePart = Provider | EnvironmentProviders;

/** Services that start by themselves, with the top of the screen tree. */
export const STARTED_WITH_PAGE = new InjectionToken<unknown[]>('STARTED_WITH_PAGE');
