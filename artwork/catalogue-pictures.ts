// The thumbnails of the simulator's catalogue, and the picture of a system that has none.
const SYSTEMS = ['wall-boiler', 'floor-boiler', 'dial-thermostat', 'digital-thermostat', 'wireless-thermostat', 'receiver', 'programmer', 'heat-pump'];

export const CATALOGUE_PICTURES = [
  ...SYSTEMS.map((name) => ({ path: `catalogue/${name}.svg`, drawing: `catalogue/${name}`, theme: 'auto' as const })),
  { path: 'tendra/no-image.svg', drawing: 'catalogue/no-image', theme: 'auto' as const },
];
