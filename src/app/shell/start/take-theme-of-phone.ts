import { inject } from '@angular/core';
import { switchMap } from 'rxjs';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';

/**
 * The phone app still knows the chosen theme when the web view has lost its storage. Older versions stored it for each
 * phone, so it is asked for once the phone is known.
 */
export function takeThemeOfPhone(): void {
  const storage = inject(PersistedStorageService);
  const theme = inject(ColorThemeService);
  inject(MetaDataService)
    .mobileDeviceId$.pipe(switchMap(() => storage.getItemBackwardsCompatibleAfterMobileKeyRemoval('colorTheme')))
    .subscribe((mode) => mode && theme.setMode(mode));
}
