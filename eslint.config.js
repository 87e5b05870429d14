import eslint from '@eslint/js';
import ngrx from '@ngrx/eslint-plugin';
import angular from 'angular-eslint';
import boundaries from 'eslint-plugin-boundaries';
import rxjs from 'eslint-plugin-rxjs-x';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';
import { LAYERS } from './layers.js';
import { browserFloor } from './scripts/browser-floor.js';

// Every feature is a type of its own: it may use the others only through their index.ts.
const elements = LAYERS.flatMap(({ type, folders }) =>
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
      'boundaries/dependencies': ['error', { default: 'disallow', policies }],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
]);
