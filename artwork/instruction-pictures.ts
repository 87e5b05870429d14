// The pictures around the installation instructions. Those of their steps come from the backend: the simulator draws
// them from pictures/instructions/steps.

const FOLDER = 'installation-flow';

const bitmapPair = (path: string, name: string) =>
  (['light', 'dark'] as const).map((theme) => ({
    path: `${path}${theme === 'dark' ? '-dark' : ''}.png`,
    drawing: `instructions/${name}`,
    theme,
    width: 720,
  }));

export const INSTRUCTION_PICTURES = [
  ...[
    'receiver',
    'room-thermostat',
    'request-sent',
    'resume-instruction',
    'complete-installation',
    'incomplete-installation',
    'replace-thermostat',
    'dequa-at-boiler',
    'relvin-at-boiler',
    'vilmar-at-heat-pump',
  ].map((name) => ({ path: `${FOLDER}/${name}.svg`, drawing: `instructions/${name}`, theme: 'auto' as const })),
  ...bitmapPair(`${FOLDER}/turn-off-power`, 'turn-off-power'),
  ...bitmapPair('installation/qnl-lumo/qnl-lumo-ready-to-mount', 'ready-to-mount'),
];
