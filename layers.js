// The layers of src/app, from the top down. Imports point down this list only; ESLint and dependency-cruiser read it.
export const FEATURES = [
  'home',
  'schedules',
  'heat-pump',
  'presence',
  'energy',
  'tariffs',
  'subscriptions',
  'settings',
  'care',
  'home-setup',
  'support',
  'installation/registration',
  'installation/wizards',
  'installation/instructions',
];

export const LAYERS = [
  { type: 'shell', folders: ['shell'] },
  { type: 'feature', folders: FEATURES },
  { type: 'background', folders: ['background'] },
  { type: 'core', folders: ['core'] },
  { type: 'ui-kit', folders: ['ui-kit'] },
  { type: 'host', folders: ['host'] },
  { type: 'base', folders: ['base'] },
];
