import type { KnipConfig } from 'knip';

// A pattern that ends in "!" also holds for "knip --production", where a use by tests does not count.
export default ({ production }: { production?: boolean }): KnipConfig => ({
  entry: [
    'scripts/*.{js,ts}',
    'artwork/*.ts',
    'bench/*.ts',
    // The build puts it into the page.
    'src/app/shell/start/early-requests.ts!',
  ],
  project: [
    'src/**/*.ts!',
    '!src/{testing/**,**/*.harness.ts}!',
    'simulator/**/*.ts',
    'scripts/**/*.{js,ts}',
    'artwork/**/*.ts',
    'bench/**/*.ts',
    'e2e/**/*.ts',
  ],
  ignoreExportsUsedInFile: true,
  // Only the script that films the videos needs it, and its results are committed.
  ignoreBinaries: production ? [] : ['ffmpeg'],
  ignoreDependencies: [
    // Called through its binary, "depcruise".
    'dependency-cruiser',
    // This package comes with barcode-detector, and the build copies its WebAssembly file.
    'zxing-wasm',
    // The types of the maps come with @angular/google-maps.
    'google.maps',
    // The compiler's helpers come with Angular's packages.
    ...(production ? ['tslib'] : []),
  ],
});
