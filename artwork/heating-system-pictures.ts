// The parts of a home's heating on the Tendra page, and the pictures of the flow in which a boiler is chosen.
const picture = (path: string, name: string) =>
  ({ path: `tendra/${path}.svg`, drawing: `heating-system/${name}`, theme: 'auto' }) as const;

export const HEATING_SYSTEM_PICTURES = [
  ...['radiator', 'generic-boiler', 'underfloor-heating', 'heated-home', 'rings'].map((name) =>
    picture(`heating-system/header-${name}`, name),
  ),
  ...['no-controller', 'boiler-type-plate'].map((name) => picture(name, name)),
];
