/*
 * Offers the partner's branding as an extra that is visible while there is partner data. The
 * component is imported only when load is called.
 */
import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PartnersService } from '../../core/care/partners.service';
import { HomeExtra } from '../../core/home-slots/home-slots';

export function coBranding(): HomeExtra {
  // inject needs an injection context, so coBranding must be called within one.
  const data = toSignal(inject(PartnersService).coBrandingData$);
  return {
    id: 'co-branding',
    visible: computed(() => !!data()),
    load: async () => (await import('./branding.component')).BrandingComponent,
  };
}
