/**
 * Answers address and position lookups from a fixed table of towns. An address is matched by the
 * town named after its first comma and then by its street; a position is matched by its distance
 * to the house of each town. Both lookups shape their hits with resultOf and return a list, which
 * is empty when no town fits. Nothing is stored between calls, so the same question brings the
 * same answer.
 */
interface Place {
  street: string;
  number: string;
  zipCode: string;
  /** The town's own name first, then other names for it. */
  cities: string[];
  country: string;
  lat: number;
  lng: number;
}

/**
 * The five parts are told apart by comma and space alone, so a part that held both would shift
 * those after it.
 */
const place = (address: string, lat: number, lng: number): Place => {
  const [street, number, zipCode, cities, country] = address.split(', ');
  return { street, number, zipCode, cities: cities.split('/'), country, lat, lng };
};

/** The towns that the geocoder knows, with one house in each. */
const PLACES = [
  place('Ulmenweg, 7, 80331, München/Munich/Muenchen, DE', 48.1371, 11.5754),
  place('Seeweg, 4, 82319, Starnberg, DE', 47.9983, 11.3407),
  place('Birkenhof, 8, 10115, Berlin, DE', 52.5321, 13.3849),
  place('Lindenallee, 21, 20259, Hamburg, DE', 53.5702, 9.9585),
  place('Ahornstraße, 3, 50667, Köln/Cologne, DE', 50.9384, 6.9584),
  place('Mainufer, 9, 60311, Frankfurt, DE', 50.1109, 8.6821),
  place('Eibengasse, 5, 1010, Wien/Vienna, AT', 48.2083, 16.3731),
  place('Föhrenweg, 2, 8001, Zürich/Zurich, CH', 47.3717, 8.5423),
  place('Havenkade, 12, 1011 AB, Amsterdam, NL', 52.3728, 4.9036),
  place('Rue des Tilleuls, 14, 75004, Paris, FR', 48.8559, 2.3561),
  place('Calle del Olivo, 6, 28012, Madrid, ES', 40.4123, -3.7031),
  place('Via dei Pini, 18, 00184, Roma/Rome, IT', 41.8947, 12.4923),
  place('Willow Lane, 30, N1 9GU, London, GB', 51.5342, -0.1201),
];

const METERS_PER_DEGREE = 111_320;
const TOWN_RADIUS_METERS = 15_000;

function resultOf({ street, number, zipCode, cities, country, lat, lng }: Place) {
  const components = { street_number: number, route: street, locality: cities[0], country, postal_code: zipCode };
  return {
    address_components: Object.entries(components).map(([type, name]) => ({
      types: [type],
      short_name: name,
      long_name: name,
    })),
    geometry: {
      location: { lat, lng },
      viewport: { south: lat - 0.0013, west: lng - 0.0013, north: lat + 0.0013, east: lng + 0.0013 },
    },
  };
}

/** Every street of a known town exists: those that the table lacks lie somewhere near its house. */
export function resultsForAddress(address: string) {
  const text = address.toLowerCase();
  // Without a comma, indexOf gives -1 and the whole text is searched for a town.
  const town = text.slice(text.indexOf(',') + 1);
  const known = PLACES.find(({ cities }) => cities.some((city) => town.includes(city.toLowerCase())));
  if (!known) return [];
  const street = text.split(',')[0].trim();
  if (street === `${known.street} ${known.number}`.toLowerCase()) return [resultOf(known)];
  // The same street and number land on the same spot each time: "a" gives 7 * 31 + 97 = 314, so
  // the offsets are (14 - 50) / 5000 = -0.0072 and (3 - 50) / 5000 = -0.0094 degrees.
  const hash = [...street].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 7);
  const offset = (part: number) => ((part % 100) - 50) / 5000;
  return [resultOf({ ...known, lat: known.lat + offset(hash), lng: known.lng + offset(Math.floor(hash / 100)) })];
}

/** The house of the town that the position lies in; out in the country there is none. */
export function resultsForPosition(lat: number, lng: number) {
  // A degree of longitude shrinks with the cosine of the latitude: at 48 degrees north, 0.1
  // degrees are about 7.4 km.
  const distance = (known: Place) =>
    Math.hypot(known.lat - lat, (known.lng - lng) * Math.cos((lat * Math.PI) / 180)) * METERS_PER_DEGREE;
  // Circles can overlap: halfway between München and Starnberg, some 23 km apart, both houses are
  // returned, in table order.
  return PLACES.filter((known) => distance(known) < TOWN_RADIUS_METERS).map(resultOf);
}
