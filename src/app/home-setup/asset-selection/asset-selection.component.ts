/*
 * Holds the user's choice in a signal and turns it into a navigation when the user continues.
 * Joining an existing home and signing out are separate ways off the page that do not look at the
 * choice. The promises of these calls are dropped on purpose, marked by void.
 */
import { Component, inject, signal } from '@angular/core';
import { SignOutService } from '../../core/sign-out/sign-out.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { RadiocheckComponent } from '../../ui-kit/buttons/radiocheck.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';

type SetupAsset = 'DEVICES' | 'TARIFF';

/** The first page of a new user: what comes first, devices or the electricity tariff. */
@Component({
  selector: 'app-asset-selection',
  imports: [
    ButtonComponent,
    ListComponent,
    ListItemComponent,
    MessagePageComponent,
    RadiocheckComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './asset-selection.component.html',
})
export class AssetSelectionComponent {
  private readonly signOutService = inject(SignOutService);
  private readonly goTo = inject(GoToNavigator);

  protected readonly asset = signal<SetupAsset | undefined>(undefined);

  protected signOut(): void {
    void this.signOutService.signOut();
  }

  protected continue(): void {
    // Only DEVICES leads to the home name. TARIFF takes the other branch, and so does a choice
    // that is still undefined.
    if (this.asset() === 'DEVICES') void this.goTo.homeNameInput();
    else void this.goTo.startTariffLinking('onboarding');
  }

  protected joinHome(): void {
    // Keeps the query parameters of the current address, which the router would otherwise drop on
    // the way.
    void this.goTo.joinHome({ queryParamsHandling: 'preserve' });
  }
}
