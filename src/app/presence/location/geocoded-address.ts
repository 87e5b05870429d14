import { COUNTRY_ALPHA3_CODES } from '../../base/country-codes';
import { HomeAddress } from '../../core/home/home';

interface Result {
  address_components: Pick<google.maps.GeocoderAddressComponent, 'types' | 'short_name'>[];
}

/** What the geocoder does not name is missing from the address. */
export function convertGeocodeToAddress({ address_components }: Result): HomeAddress {
  const address = { addressLine1: '' } as HomeAddress;
  for (const { types, short_name: name } of address_components) {
    const is = (type: string) => types.includes(type);
    if (is('route')) address.addressLine1 = name + address.addressLine1;
    else if (is('street_number')) address.addressLine1 += ` ${name}`;
    else if (is('postal_code')) address.zipCode = name;
    else if (is('locality') || is('postal_town')) address.city = name;
    else if (is('sublocality')) address.city ||= name;
    else if (is('country') && COUNTRY_ALPHA3_CODES[name]) address.country = COUNTRY_ALPHA3_CODES[name];
  }
  return address;
}

/** The first result that makes a whole address, else the first. */
export function tryToFindCompleteResult<R extends Result>(results: R[]): R | undefined {
  const isComplete = (result: R) => {
    const { addressLine1, zipCode, city, country } = convertGeocodeToAddress(result);
    return !!(addressLine1 && zipCode && city && country);
  };
  return results.find(isComplete) ?? results[0];
}
