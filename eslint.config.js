import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';

/** Imports point one way: pages → shell and shared → core; a page never reaches into another feature. */
const forbid = (regex) => ({
  'no-restricted-imports': ['error', { patterns: [{ regex: regex.source, message: 'Imports point one way: pages → shell, shared → core.' }] }],
});

export default tseslint.config(
  { ignores: ['dist/', '.angular/', 'node_modules/', 'src/glyphs/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended],
    rules: {
      '@typescript-eslint/no-explicit-any': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@typescript-eslint/no-unused-expressions': ['error', { allowShortCircuit: true, allowTernary: true }],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
      '@angular-eslint/prefer-standalone': 'off',
    },
  },
  { files: ['src/core/**/*.ts'], rules: forbid(/\/(shared|shell|pages)\//) },
  { files: ['src/shared/**/*.ts', 'src/shell/**/*.ts'], rules: forbid(/\/pages\//) },
  { files: ['src/pages/*/*.ts'], rules: forbid(/^\.\.\/[^.]/) },
  { files: ['src/pages/*/*/*.ts'], rules: forbid(/^\.\.\/\.\.\/[^.]/) },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
);
