import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, from, of, timeout } from 'rxjs';
import { OFFLINE_WORKER } from '../../background/offline-worker/offline-worker';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { injectLeaveToHome } from '../../host/navigation/leave-to-home';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';
import { ThemedImageDirective } from '../../ui-kit/media/themed-image.directive';

const LONGEST_WAIT_MS = 15_000;

/** Fetches the newest version, if there is one, and goes on to the home screen in any case. */
@Component({
  selector: 'app-updating',
  imports: [MessagePageComponent, ThemedImageDirective],
  template: `
    <app-message-page [level]="0" i18n-heading heading="Updating kivo⁠°" [isLoading]="true">
      <img appThemedImage src="assets/images/common/cozy-house.svg" alt="" width="240" height="160" />
      <p i18n>This only takes a moment.</p>
    </app-message-page>
  `,
})
export class UpdatingComponent {
  constructor() {
    const location = inject(Location);
    const home = inject(NavigationHelper).homePath();
    const leaveToHome = injectLeaveToHome();
    from(inject(OFFLINE_WORKER).checkForUpdate())
      .pipe(
        timeout(LONGEST_WAIT_MS),
        catchError(() => of(false)),
        takeUntilDestroyed(),
      )
      .subscribe((hasNewVersion) => {
        if (!hasNewVersion) return leaveToHome();
        location.replaceState(home);
        ReloadService.reload('APP_UPDATE');
      });
  }
}
