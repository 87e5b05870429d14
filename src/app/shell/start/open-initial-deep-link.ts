import { inject } from '@angular/core';
import { DeepLinkService } from '../../background/deep-links/deep-link.service';

/** A start address may name the screen that follows the first one. */
export function openInitialDeepLink(): void {
  const link = new URLSearchParams(location.search).get('deepLink');
  if (link) inject(DeepLinkService).scheduleInitialDeepLinkHandling(link);
}
