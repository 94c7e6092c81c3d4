import tscompat from '@koddsson/eslint-plugin-tscompat';
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';

// tools/imports.ts says which folder may import from which.
export default tseslint.config(
  { ignores: ['dist/', '.angular/', 'node_modules/', 'src/glyphs/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended],
    languageOptions: { parserOptions: { project: ['tsconfig.spec.json', 'tsconfig.server.json'], tsconfigRootDir: import.meta.dirname } },
    rules: {
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', package: 'node:test', name: ['test', 'describe', 'it', 'suite'] }] },
      ],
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
    plugins: { tscompat },
    // Touch events are safe, because Safari on a Mac never sends them. `Observable` is a class of rxjs here.
    settings: { polyfills: ['Touch', 'TouchList', 'Observable'] },
    rules: {
      // A feature that the oldest browsers of .browserslistrc lack needs a fallback. This rule does not read templates and style sheets.
      'tscompat/tscompat': ['error', { browserslist: ['browserslist config'] }],
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
      '@angular-eslint/prefer-standalone': 'off',
      'no-restricted-imports': [
        'error',
        {
          name: '@angular/common',
          importNames: ['DatePipe', 'CommonModule'],
          message: "Its `date` shows the day where the device is. Madrid's: `fecha | dateTimeZone`, of @shared/fechas/fechas.pipes.",
        },
      ],
      'no-restricted-syntax': [
        'error',
        {
          selector: 'ExpressionStatement > AwaitExpression > CallExpression[callee.property.name=avisar][callee.object.type!=ThisExpression]',
          message: 'A notice may end unread. Go on only `if (await …)`, or say with `void (await …)` that it does not matter.',
        },
      ],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
);
