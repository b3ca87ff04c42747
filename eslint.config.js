/**
 * Builds the lint settings as a list in which a later entry overrides an earlier one for the files
 * it matches. Expo's rules come first, then the project's own for all files, then a further ban
 * for src, and last the exceptions. An entry that sets a rule again with options replaces the
 * earlier options and does not add to them, so the order and the rule names both matter.
 */
const expo = require('eslint-config-expo/flat');

// The ban on older/ uses the TypeScript plugin's rule of nearly the same name, because a second
// no-restricted-imports for src would push out the list of paths. The two can also be switched off
// apart: Text.tsx may import from react-native and still not from older/. In src/i18n the
// exception lifts both syntax bans, that on texts such as 'S12' and that on await inside an
// object. With eqeqeq, x == null passes and x == 0 does not.
module.exports = [
  { ignores: ['dist/', 'build/', 'android/', 'ios/', 'node_modules/', 'scratch/'] },
  ...expo,
  {
    rules: {
      'import/no-default-export': 'off',
      'no-console': ['error', { allow: ['warn', 'error'] }],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'react-hooks/exhaustive-deps': 'error',
      // A table of constants and the type of its values share one name; the compiler refuses true repetitions.
      '@typescript-eslint/no-redeclare': 'off',
      'no-restricted-syntax': [
        'error',
        {
          selector: 'Literal[value=/^S[0-9]+$/]',
          message: 'Ask for a text by its name in src/i18n/texts.ts.',
        },
        {
          // hermesc 250829098.0.10 makes an empty object of it, in release builds only.
          selector:
            ':matches(ConditionalExpression, AssignmentPattern) :matches(ObjectExpression, ArrayExpression[elements.length>1]) AwaitExpression',
          message: "The phones' compiler loses this object. Write it in a statement of its own, after an if.",
        },
      ],
      'no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: 'react-native',
              importNames: ['Text', 'TextInput'],
              message:
                "Take it from '@/components/theme/Text': the phone's font size must not break the layout.",
            },
            {
              name: 'react-native',
              importNames: ['TouchableOpacity'],
              message: 'On phones it drops its role. Take a Pressable, or a button of the kit.',
            },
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
  {
    files: ['src/**'],
    rules: {
      // A rule of its own: eslint-suppressions.json lists the files that still do, and refuses one that no longer does.
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              group: ['**/older/*'],
              message:
                'Draw with Theme, Typography and LayoutStyles. A file that leaves the older set: npx eslint . --prune-suppressions',
            },
          ],
        },
      ],
    },
  },
  {
    files: [
      'src/components/theme/Text.tsx',
      'src/services/navigation/useLeaveGuard.*',
      'scripts/bench/emptyApp/**',
    ],
    rules: { 'no-restricted-imports': 'off' },
  },
  { files: ['src/i18n/**'], rules: { 'no-restricted-syntax': 'off' } },
  {
    files: ['scripts/**', 'sandbox/**', 'e2e/**', 'src/services/LoggingService.ts'],
    rules: { 'no-console': 'off' },
  },
];
