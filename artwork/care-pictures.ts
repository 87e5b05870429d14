// The pictures of an incident's diagnosis and of the self-fix guide.
const inFolder = (folder: string, names: string[]) =>
  names.map((name) => ({ path: `tendra/${folder}/${name}.svg`, drawing: `care/${name}`, theme: 'auto' as const }));

/**
 * The folder goes into the path alone: "guide" becomes tendra/incident-detection/guide.svg, drawn
 * from care/guide. Both lists share the drawings in care, so a name used in both would show the
 * same picture.
 */
export const CARE_PICTURES = [
  ...inFolder('incident-detection', [
    'cold-room',
    'warm-room',
    'guide',
    'faucet-hot-water',
    'faucet-cold-water',
    'heating-yes',
    'heating-no',
  ]),
  ...inFolder('self-fix', [
    'boiler-off',
    'boiler-on',
    'switch-on-off',
    'gauge-green',
    'gauge-red',
    'boiler-refill',
    'fault-code',
    'no-fault-code',
    'yes-checkmark',
    'no-crossmark',
    'boiler-reset',
    'repair',
    'woman-on-couch',
    'man-with-tools',
  ]),
];
