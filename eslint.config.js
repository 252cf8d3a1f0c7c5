/*
 * Sets the lint rules by kind of file: all TypeScript, the Node scripts, the app's own TypeScript
 * without its specs, and its HTML templates. A file gets the rules of every block whose patterns
 * match it, so a component is held to the general TypeScript rules and to the Angular ones. The
 * processor hands inline templates on as HTML, which lets the template block apply to them too.
 * The list of properties to avoid comes from scripts/too-new.mjs.
 */
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';
import { tooNew } from './scripts/too-new.mjs';

/**
 * Scripts may use just the five globals named here beside those of the language; a script that
 * needs another one must add it. Each object in tooNew is spread into one restriction per
 * property. The long selector has to hold in all its parts: a component that calls inject(Loader)
 * with no second argument, uses follow, followContent or followWithChannels, and has neither
 * Loader nor a provide...() call in its providers.
 */
export default tseslint.config(
  { ignores: ['dist/**', '.angular/**', 'node_modules/**', 'coverage/**', 'tmp/**'] },
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, ...tseslint.configs.recommended, ...tseslint.configs.stylistic],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      'no-restricted-globals': ['error', 'fdescribe', 'fit'],
      eqeqeq: ['error', 'always'],
    },
  },
  {
    files: ['scripts/**/*.{mjs,cjs}'],
    extends: [eslint.configs.recommended],
    languageOptions: {
      globals: Object.fromEntries(
        ['clearTimeout', 'console', 'process', 'setTimeout', 'URL'].map((name) => [name, 'readonly']),
      ),
    },
  },
  {
    files: ['src/**/*.ts'],
    ignores: ['**/*.spec.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      // Element names are the product's own, with and without a dash or a prefix.
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/no-input-rename': 'off',
      '@angular-eslint/no-output-rename': 'off',
      '@angular-eslint/no-output-native': 'off',
      'no-restricted-properties': [
        'error',
        ...Object.entries(tooNew).flatMap(([object, properties]) =>
          properties.map((property) => ({ object, property, message: 'The oldest browsers of our users lack it.' })),
        ),
      ],
      'no-restricted-syntax': [
        'error',
        {
          // A service that provides the component's store may bring a loader along.
          selector: [
            "ClassDeclaration:has(CallExpression[callee.name='inject'][arguments.length=1] > Identifier[name='Loader'])",
            ':has(MemberExpression[property.name=/^follow(Content|WithChannels)?$/])',
            ":has(Decorator > CallExpression[callee.name='Component'])",
            ":not(:has(Property[key.name='providers'] > ArrayExpression > :matches(",
            "Identifier[name='Loader'], CallExpression[callee.name=/^provide/]))) > Identifier",
          ].join(''),
          message: 'Each list has a Loader of its own: this component lacks "providers: [Loader]".',
        },
      ],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'DeferredBlock:not([triggers.viewport], [triggers.when.value.source=/\\.load\\(/])',
          message: 'A @defer remembers a failed download for good: let it wait for a LateCode.',
        },
      ],
    },
  },
);
