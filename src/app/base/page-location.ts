import { Injectable } from '@angular/core';
import { ReloadService } from './diagnostics/reload.service';

/** Leaves the application for another address, at the beginning of a sign-in and at the end of a session. */
@Injectable({ providedIn: 'root' })
export class PageLocation {
  load(address: string): void {
    // The browser's back button may bring this page back as it was left: empty, or with the home of a user who has gone.
    window.addEventListener('pageshow', ({ persisted }) => {
      if (!persisted) return;
      document.body.hidden = true;
      ReloadService.reload('BACK_TO_LEFT_PAGE');
    });
    location.href = address;
  }
}
