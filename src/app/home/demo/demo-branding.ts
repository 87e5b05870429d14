import { InjectionToken } from '@angular/core';
import { HomeExtra } from '../../core/home-slots/home-slots';

/** The partner's logo at the foot of the demo home. The function runs in an injection context. */
export const DEMO_BRANDING = new InjectionToken<() => HomeExtra>('DEMO_BRANDING');
