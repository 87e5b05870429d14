/*
 * Edits the address of a new home by form, map pin or current location, and then has the home
 * created. Address and position live in the setup service, which the pages share, and changes made
 * here are kept there as a draft. The map works on a copy that is renewed only when the address
 * can be searched for. Creation gives the map a short time to settle before the details are saved.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { defer, switchMap } from 'rxjs';
import { COUNTRY_ALPHA3_CODES } from '../../base/country-codes';
import { firstWithin } from '../../base/streams';
import { Geolocation, HomeAddress } from '../../core/home/home';
import { TariffLinkingHomeSetupService } from '../../core/home-setup/tariff-linking-home-setup.service';
import { GeoTaggedAddress, MapComponent, UseMyLocationComponent, isSearchable } from '../../presence';
import {
  AddressLine1InputComponent,
  AddressLine2InputComponent,
  CityInputComponent,
  ZipCodeInputComponent,
} from '../../ui-kit/address/address-inputs.component';
import { CountryInputComponent } from '../../ui-kit/address/country-input.component';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';
import { injectBack } from '../inject-back';

/** A home can do without a pin. */
const PIN_WAIT_MS = 3000;

/** Where the browser's user reads and writes, as a first guess. Some Linux browsers say "C", which `Intl` refuses. */
const guessCountry = (): string => COUNTRY_ALPHA3_CODES[/-([A-Z]{2})\b/.exec(navigator.language)?.[1] ?? ''] ?? '';

/** The last page of a new home: its address. The home is created here. */
@Component({
  selector: 'app-home-address',
  imports: [
    AddressLine1InputComponent,
    AddressLine2InputComponent,
    CityInputComponent,
    ZipCodeInputComponent,
    ButtonComponent,
    CountryInputComponent,
    FormsModule,
    MapComponent,
    MessagePageComponent,
    UseMyLocationComponent,
  ],
  templateUrl: './home-address.component.html',
  styleUrl: './home-address.component.css',
})
export class HomeAddressComponent {
  protected readonly homeSetupService = inject(TariffLinkingHomeSetupService);
  protected readonly goBack = injectBack();
  /**
   * The service's own object, not a copy. It has to be changed in place, since a replacement would
   * not reach the service.
   */
  protected readonly address = this.homeSetupService.address;
  protected readonly isCreating = this.homeSetupService.isEntering;

  private readonly map = viewChild.required(MapComponent);
  /**
   * Each update sets a fresh copy. Setting the same changed object again would equal the old value
   * by reference, and the signal would tell nobody.
   */
  protected readonly mapAddress = signal<HomeAddress>({ ...this.address });

  constructor() {
    // Fills in a guess only where no country is set, so an earlier choice stays. A browser
    // language of "de-AT" looks up "AT"; a bare "de" has no region to look up.
    this.address.country ||= guessCountry();
    // Whoever opens this page without having named the home is sent to the name page. Replacing
    // the history entry keeps the back button from returning here.
    if (!this.homeSetupService.hasSetHomeName)
      void inject(Router).navigate(['../home-name'], { relativeTo: inject(ActivatedRoute), replaceUrl: true });
  }

  protected onEdit(): void {
    this.homeSetupService.keepDraft();
    this.followOnMap();
  }

  protected setPosition(geolocation: Geolocation): void {
    this.homeSetupService.geolocation = geolocation;
    this.homeSetupService.keepDraft();
  }

  protected takeLocation({ geolocation, address }: GeoTaggedAddress): void {
    // Copies the found fields into the shared object; fields that the found address lacks keep
    // their old value. This precedes setPosition, so that the draft is kept with the new address
    // in place.
    Object.assign(this.address, address);
    this.map().moveTo(geolocation);
    this.setPosition(geolocation);
    this.followOnMap();
  }

  protected createHome(): void {
    // Deferred, so the map is asked to settle only once enter subscribes. Saving follows the
    // answer or the end of the wait, whichever comes first, and ignores what the answer was.
    const pin$ = defer(() => this.map().settle());
    const save = () => this.homeSetupService.saveHomeDetails();
    this.homeSetupService.enter(firstWithin(pin$, PIN_WAIT_MS, false).pipe(switchMap(save)));
  }

  private followOnMap(): void {
    // An address that cannot be searched for yet leaves the map at the last one that could.
    if (isSearchable(this.address)) this.mapAddress.set({ ...this.address });
  }
}
