/*
 * Takes the name of the new home and leads on to the address page. Name and progress are held by
 * the setup service that the pages share, so nothing is handed over in the navigation itself.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { TariffLinkingHomeSetupService } from '../../core/home-setup/tariff-linking-home-setup.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { FormFieldInputDirective } from '../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';
import { ThemedImageDirective } from '../../ui-kit/media/themed-image.directive';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';
import { injectBack } from '../inject-back';

@Component({
  selector: 'app-home-name',
  imports: [
    ButtonComponent,
    FormFieldComponent,
    FormFieldInputDirective,
    FormsModule,
    MessagePageComponent,
    ThemedImageDirective,
  ],
  templateUrl: './home-name.component.html',
})
export class HomeNameComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  protected readonly homeSetupService = inject(TariffLinkingHomeSetupService);
  protected readonly goBack = injectBack();

  protected continue(): void {
    // Must be set before the navigation: the address page checks this flag when it is constructed
    // and sends the user straight back here while it is false.
    this.homeSetupService.hasSetHomeName = true;
    this.homeSetupService.keepDraft();
    void this.router.navigate(['../home-address'], { relativeTo: this.route });
  }
}
