/*
 * Edits the home's address and its pin as one form value and keeps the map in step with both.
 * Typed changes go through edit(), pin moves through movePin(), and a located position through
 * both. Before it saves, the page waits for the map to settle; if the pin does not end up at the
 * address, the first press stops there and a second one saves. The record itself is read and
 * written by updateHome() of the base class.
 */
import { Component, linkedSignal, signal, viewChild } from '@angular/core';
import { FormControl, FormsModule } from '@angular/forms';
import { map } from 'rxjs';
import { Geolocation, HomeAddress, HomeDetails } from '../../core/home/home';
import { GeoTaggedAddress, MapComponent, UseMyLocationComponent, isSearchable } from '../../presence';
import {
  AddressLine1InputComponent,
  AddressLine2InputComponent,
  CityInputComponent,
  ZipCodeInputComponent,
} from '../../ui-kit/address/address-inputs.component';
import { CountryInputComponent } from '../../ui-kit/address/country-input.component';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { editForm } from '../../ui-kit/pages/edit-form';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { HomeDetailsBase } from './home-details-base';

type Place = Pick<HomeDetails, 'address' | 'geolocation'>;

/**
 * The form's value until the stored address has arrived.
 */
const NO_ADDRESS: HomeAddress = { addressLine1: '', addressLine2: null, zipCode: '', city: '', country: '' };

/** The home's address, with a pin that follows it. */
@Component({
  selector: 'app-home-settings-address',
  imports: [
    AddressLine1InputComponent,
    AddressLine2InputComponent,
    ButtonComponent,
    CityInputComponent,
    CountryInputComponent,
    FormsModule,
    ListComponent,
    ListItemComponent,
    MapComponent,
    SettingsPageComponent,
    UseMyLocationComponent,
    ZipCodeInputComponent,
  ],
  templateUrl: './address.component.html',
  styles: `
    .town {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(7rem, 1fr));
      gap: 12px;
    }
    app-map {
      border-radius: var(--kvd-radius-m);
    }
    .unplaced {
      margin: 8px 0 0;
      font: var(--kvd-text-caption);
      color: var(--color-error);
    }
  `,
})
export class AddressComponent extends HomeDetailsBase {
  private readonly map = viewChild(MapComponent);

  protected readonly form = editForm({
    control: new FormControl<Place>({ address: NO_ADDRESS, geolocation: null }, { nonNullable: true }),
    source$: this.homeDetails$.pipe(map(({ address, geolocation }) => ({ address, geolocation }))),
    // updateHome() calls onto with the details it has just read again, not with those the page was
    // opened with.
    save: (_, onto) => this.updateHome(onto),
  });
  /** After the stored address the map gets only what the user types, so that a reload of the home moves no pin. */
  protected readonly addressForMap = linkedSignal<HomeDetails | null, HomeAddress | undefined>({
    source: this.homeDetails,
    // While the home is missing the value is undefined, so the next run still takes the stored
    // address. From then on the previous value wins over later reloads, and edit() replaces it by
    // set().
    computation: (details, previous) => previous?.value ?? details?.address,
  });
  protected readonly isPlacingPin = signal(false);
  /** An address that was not saved, because the pin stands elsewhere. The next press saves it all the same. */
  protected readonly unplaced = signal<HomeAddress | undefined>(undefined);

  canDeactivate(): boolean {
    return this.form.canDeactivate();
  }

  /**
   * Builds a new address object instead of changing the old one. save() compares addresses by
   * identity, so an edit makes an earlier refusal lapse.
   */
  protected edit(changes: Partial<HomeAddress>): void {
    const address = { ...this.form.value().address, ...changes };
    this.form.control.setValue({ ...this.form.value(), address });
    // An address that cannot be searched yet stays in the form, and the map keeps the last one it
    // got.
    if (isSearchable(address)) this.addressForMap.set(address);
  }

  protected movePin(geolocation: Geolocation): void {
    // A moved pin calls for a new check, even though the address object stays the same.
    this.unplaced.set(undefined);
    this.form.control.setValue({ ...this.form.value(), geolocation });
  }

  /**
   * The pin is stored before the address, and edit() spreads the form's current value, so the new
   * position survives. Without an address, just the pin moves.
   */
  protected takeLocation({ address, geolocation }: GeoTaggedAddress): void {
    this.map()?.moveTo(geolocation);
    this.movePin(geolocation);
    if (address) this.edit(address);
  }

  protected async save(): Promise<void> {
    const { address } = this.form.value();
    // True on the first press and after a change. It is false when this very address was refused
    // before, and then the wait is skipped.
    if (this.unplaced() !== address) {
      this.isPlacingPin.set(true);
      // Without a map there is nothing to wait for, so the address counts as placed.
      const isPlaced = (await this.map()?.settle()) ?? true;
      this.isPlacingPin.set(false);
      if (!isPlaced) return this.unplaced.set(address);
    }
    this.form.save();
  }
}
