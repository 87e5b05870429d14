/** They use each other only through their `index.ts`. The folder `installation/` holds three of them. */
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

/** The half of core/ that knows nothing of the home's data: sign-in, requests, and the tools of store and refresh. */
export const FOUNDATION = ['http', 'queues', 'sign-in', 'account', 'stored-items', 'store', 'refresh'].map(
  (folder) => `core/${folder}`,
);

/** The layers of src/app, from the top down. Imports point down this list only; ESLint sees to it. */
export const LAYERS = [
  { type: 'shell', folders: ['shell'] },
  { type: 'feature', folders: FEATURES },
  { type: 'background', folders: ['background'] },
  { type: 'core', folders: ['core'] },
  { type: 'foundation', folders: FOUNDATION },
  { type: 'ui-kit', folders: ['ui-kit'] },
  { type: 'host', folders: ['host'] },
  { type: 'base', folders: ['base'] },
];
