import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { COUNTRY_ALPHA3_CODES } from '../../base/country-codes';
import { languageFromPath } from '../../base/languages';
import { TariffLinkingHomeSetupService } from '../../core/home-setup/tariff-linking-home-setup.service';
import { StackRouter } from '../../host/navigation/stack-router.service';
import {
  AddressLine1InputComponent,
  AddressLine2InputComponent,
  CityInputComponent,
  ZipCodeInputComponent,
} from '../../ui-kit/address/address-inputs.component';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';

/** Where the browser's user reads and writes, as a first guess. */
const guessCountry = (): string => COUNTRY_ALPHA3_CODES[new Intl.Locale(navigator.language).region ?? ''] ?? '';

/** The last page of a new home: its address. The home is created here. */
@Component({
  selector: 'app-home-address',
  imports: [
    AddressLine1InputComponent,
    AddressLine2InputComponent,
    CityInputComponent,
    ZipCodeInputComponent,
    ButtonComponent,
    FormFieldComponent,
    FormsModule,
    MessagePageComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './home-address.component.html',
  styleUrl: './home-address.component.css',
})
export class HomeAddressComponent {
  private readonly stackRouter = inject(StackRouter);
  protected readonly homeSetupService = inject(TariffLinkingHomeSetupService);
  protected readonly address = this.homeSetupService.address;
  protected readonly isCreating = this.homeSetupService.isEntering;
  protected readonly countries = countriesByName();

  constructor() {
    this.address.country ||= guessCountry();
    if (!this.homeSetupService.hasSetHomeName)
      void inject(Router).navigate(['../home-name'], { relativeTo: inject(ActivatedRoute), replaceUrl: true });
  }

  protected goBack(): void {
    this.stackRouter.historyBack('home-address.component');
  }

  protected createHome(): void {
    this.homeSetupService.enter(this.homeSetupService.saveHomeDetails());
  }
}

function countriesByName(): { code: string; name: string }[] {
  const language = languageFromPath();
  const names = new Intl.DisplayNames([language], { type: 'region' });
  const { compare } = new Intl.Collator(language);
  return Object.entries(COUNTRY_ALPHA3_CODES)
    .map(([region, code]) => ({ code, name: names.of(region) ?? region }))
    .sort((a, b) => compare(a.name, b.name));
}
