const expo = require('eslint-config-expo/flat');

module.exports = [
  { ignores: ['dist/', 'build/', 'android/', 'ios/', 'node_modules/'] },
  ...expo,
  {
    rules: {
      'import/no-default-export': 'off',
      'no-console': ['error', { allow: ['warn', 'error'] }],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'react-hooks/exhaustive-deps': 'error',
      // A table of constants and the type of its values share one name; the compiler refuses true repetitions.
      '@typescript-eslint/no-redeclare': 'off',
      'no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: '@react-navigation/native',
              importNames: ['usePreventRemove'],
              message: 'useLeaveGuard asks too, and lets a sign-out pass.',
            },
            {
              name: 'lucide-react-native',
              message:
                "Import one icon from 'lucide-react-native/icons/NAME': the main entry bundles them all.",
            },
          ],
        },
      ],
    },
  },
  { files: ['src/services/navigation/useLeaveGuard.ts'], rules: { 'no-restricted-imports': 'off' } },
  {
    files: ['scripts/**', 'sandbox/**', 'e2e/**', 'src/services/LoggingService.ts'],
    rules: { 'no-console': 'off' },
  },
];
