import { Geolocation, HomeAddress } from '../../core/home/home';

/** Where a map stands until it is given a position. */
export const DEFAULT_CENTER: google.maps.LatLngLiteral = { lat: 50.1109, lng: 8.6821 };

export const toLatLng = ({ latitude, longitude }: Geolocation): google.maps.LatLngLiteral => ({
  lat: latitude,
  lng: longitude,
});

/** The map service gives positions both as plain numbers and as functions. */
export function toGeolocation(position: google.maps.LatLng | google.maps.LatLngLiteral): Geolocation {
  const { lat, lng } = 'toJSON' in position ? position.toJSON() : position;
  return { latitude: lat, longitude: lng };
}

/** Phones that have no fix report zero. */
export const isPosition = (position: Partial<Geolocation> | null | undefined): position is Geolocation =>
  !!position?.latitude && !!position.longitude;

/** Half an address would send the pin anywhere. */
export const isSearchable = ({ addressLine1, city }: Partial<HomeAddress>): boolean =>
  !!addressLine1?.trim() && !!city?.trim();

/** The position that lies so many pixels to the right and downwards on a map of this zoom. */
export function movedByPixels({ latitude, longitude }: Geolocation, x: number, y: number, zoom: number): Geolocation {
  const degreesPerPixel = 360 / (256 * 2 ** zoom);
  return {
    latitude: latitude - y * degreesPerPixel * Math.cos((latitude * Math.PI) / 180),
    longitude: longitude + x * degreesPerPixel,
  };
}
