import eslint from '@eslint/js';
import ngrx from '@ngrx/eslint-plugin';
import angular from 'angular-eslint';
import boundaries from 'eslint-plugin-boundaries';
import rxjs from 'eslint-plugin-rxjs-x';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';
import { FEATURES, FOUNDATION, LAYERS } from './layers.js';
import { browserFloor } from './scripts/browser-floor.js';

// Every feature is a type of its own: it may use the others only through their index.ts. The first pattern that fits
// counts, so the part of a folder that forms a lower layer comes before the folder.
const elements = LAYERS.toReversed().flatMap(({ type, folders }) =>
  folders.map((folder) => ({
    type: type === 'feature' ? folder : type,
    pattern: `src/app/${folder}`,
    partialMatch: false,
  })),
);

const policies = LAYERS.flatMap(({ type, folders }, index) => {
  const below = LAYERS.slice(index + 1).flatMap((layer) => (layer.type === 'feature' ? layer.folders : [layer.type]));
  return (type === 'feature' ? folders : [type]).flatMap((own) => [
    { from: { element: { type: own } }, allow: { to: { element: { types: { anyOf: [own, ...below] } } } } },
    ...(type === 'feature'
      ? [
          {
            from: { element: { type: own } },
            allow: { to: { element: { types: { anyOf: folders }, fileInternalPath: 'index.ts' } } },
          },
        ]
      : []),
  ]);
});

/** The attributes that hold a text for people. The others, far more, hold names and choices. */
const TEXT_ATTRIBUTE =
  '/^(alt|aria-(description|roledescription|valuetext)|(aria-)?(label|placeholder)|description|heading|hint|subtitle|text|title|\\w+(Alt|Description|Hint|Label|Placeholder|Text|Title))$/';

export default defineConfig([
  { ignores: ['dist', '.angular', 'node_modules', 'test-results', 'src/page', 'configs'] },
  browserFloor,
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, tseslint.configs.recommended, tseslint.configs.stylistic],
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@typescript-eslint/no-empty-function': 'off',
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', package: 'node:test', name: ['test', 'describe'] }] },
      ],
      '@typescript-eslint/no-misused-promises': 'error',
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended, ngrx.configs.all, rxjs.configs.recommended],
    processor: angular.processInlineTemplates,
    plugins: { boundaries },
    settings: {
      'boundaries/elements': elements,
      'import/resolver': { node: { extensions: ['.ts'] } },
    },
    rules: {
      '@angular-eslint/directive-selector': [
        'error',
        { type: 'attribute', prefix: ['app', 'kivo'], style: 'camelCase' },
      ],
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: ['app', 'kivo'], style: 'kebab-case' },
      ],
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
      '@ngrx/prefer-effect-callback-in-block-statement': 'off',
      '@ngrx/on-function-explicit-return-type': 'off',
      'rxjs-x/no-ignored-error': 'off',
      // AppLogger masks secrets and keeps its lines for problem reports.
      'no-console': 'error',
      'boundaries/dependencies': ['error', { default: 'disallow', policies }],
    },
  },
  {
    // A folder that layers.js does not name could import anything.
    files: ['src/app/**/*.ts'],
    rules: { 'boundaries/no-unknown-files': 'error' },
  },
  {
    // Tests try the foundation with the home's own requests and refreshers.
    files: FOUNDATION.map((folder) => `src/app/${folder}/**/*.spec.ts`),
    rules: { 'boundaries/dependencies': 'off' },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
  {
    files: ['src/app/**/*.html'],
    // The gallery and the templates of tests are read by developers alone.
    ignores: ['src/app/ui-kit/gallery/**', '**/*.spec.ts/**'],
    rules: {
      '@angular-eslint/template/i18n': ['error', { checkId: false, checkAttributes: false }],
      'no-restricted-syntax': [
        'error',
        {
          selector: `Element > TextAttribute[name=${TEXT_ATTRIBUTE}][value=/[a-z]{2}/i]:not([i18n])`,
          message: 'Mark this text for translation: i18n-<attribute>.',
        },
      ],
    },
  },
  {
    files: FEATURES.map((folder) => `src/app/${folder}/**/*.ts`),
    ignores: ['**/*.spec.ts'],
    rules: {
      'no-restricted-globals': ['error', { name: 'localStorage', message: 'Declare a storedItem.' }],
      'no-restricted-properties': [
        'error',
        { property: 'localStorage', message: 'Declare a storedItem.' },
        { object: 'window', property: 'isLineLumo', message: 'Ask IS_LINE_LUMO or isLumoHome, or use a LineSwitch.' },
      ],
      '@typescript-eslint/no-restricted-imports': [
        'error',
        { name: '@angular/common/http', importNames: ['HttpClient'], message: 'Requests go through RestClient.' },
      ],
    },
  },
  {
    files: ['src/app/**/*.ts'],
    ignores: ['src/app/core/**', '**/*.{facade,facades,effects,spec}.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          name: '@ngrx/store',
          importNames: ['Store'],
          message: 'Ask a facade, which knows the actions and selectors.',
        },
      ],
    },
  },
  {
    // The loggers and the developer mode are the application's ways to the console.
    files: [
      'src/app/base/diagnostics/{app-logger,kibana-reporting.service}.ts',
      'src/app/host/navigation/stack-router-log.ts',
      'src/app/background/developer-mode/unpublished-features.service.ts',
    ],
    rules: { 'no-console': 'off' },
  },
]);
