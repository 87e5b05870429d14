import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { currentAppPath } from '../base/paths';
import { TariffLinkingHomeSetupService } from '../core/home-setup/tariff-linking-home-setup.service';

/** The frame of the home setup. It holds the home that is being set up, so that all pages share it. */
@Component({
  selector: 'app-home-setup',
  imports: [RouterOutlet],
  providers: [TariffLinkingHomeSetupService],
  template: `<router-outlet />`,
})
export class HomeSetupComponent {
  constructor() {
    // Whoever follows the link of an e-mail wants to see that page first.
    if (!/\/(join-home|tariff)/.test(currentAppPath())) inject(TariffLinkingHomeSetupService).enterOwnHome();
  }
}
