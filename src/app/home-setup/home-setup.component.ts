import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { TariffLinkingHomeSetupService } from '../core/home-setup/tariff-linking-home-setup.service';

/** The frame of the home setup. It holds the home that is being set up, so that all pages share it. */
@Component({
  selector: 'app-home-setup',
  imports: [RouterOutlet],
  providers: [TariffLinkingHomeSetupService],
  template: `<router-outlet />`,
})
export class HomeSetupComponent {}
