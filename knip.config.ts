import type { KnipConfig } from 'knip';

export default {
  // The lower layers offer more than today's features use.
  entry: [
    'src/app/{base,host,ui-kit,core,background}/**/*.ts',
    'src/app/*/index.ts',
    'scripts/*.{js,ts}',
    'artwork/*.ts',
    'bench/*.ts',
  ],
  project: [
    'src/**/*.ts',
    'simulator/**/*.ts',
    'scripts/**/*.{js,ts}',
    'artwork/**/*.ts',
    'bench/**/*.ts',
    'e2e/**/*.ts',
  ],
  ignoreExportsUsedInFile: true,
  // Called through its binary, "depcruise".
  ignoreDependencies: ['dependency-cruiser'],
} satisfies KnipConfig;
