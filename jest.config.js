// Clocks change there: tests of dates see it.
process.env.TZ = 'Europe/Rome';

/** Unit tests: rules and mappers plainly, screens with Testing Library, the client against the sandbox. */
module.exports = {
  preset: 'jest-expo',
  testTimeout: 60_000,
  resolver: 'react-native-worklets/jest/resolver.js',
  testMatch: ['<rootDir>/{src,sandbox,scripts}/**/*.test.{ts,tsx}'],
  setupFilesAfterEnv: ['<rootDir>/jest.setup.ts'],
  moduleNameMapper: {
    // Jest takes the icon set's CommonJS files; its modules are .mjs, which it doesn't read.
    '^lucide-react-native/icons/(.*)$': '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
    '^@/(.*)$': '<rootDir>/src/$1',
  },
  transformIgnorePatterns: [
    'node_modules/(?!((jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-navigation|@react-navigation/.*|@gorhom/.*|lucide-react-native|standard-navigation)/?)',
  ],
};
