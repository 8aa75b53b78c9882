/**
 * Splits the tests into two Jest projects by file ending: .test.ts files run in plain Node, with
 * the listed @/platform modules replaced by those in src/platform/testing, while .test.tsx files
 * run under Expo's Android preset. The caller tells Babel that Metro is building for Android. Of
 * the name patterns the first match wins, so the platform one must stand before the general one.
 */
const caller = { name: 'metro', bundler: 'jest', platform: 'android' };

module.exports = {
  // Everything is tested side by side, so a busy computer may take its time.
  testTimeout: 30_000,
  maxWorkers: '50%',
  projects: [
    {
      displayName: 'logic',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/src/**/*.test.ts', '<rootDir>/dev-server/**/*.test.ts'],
      transform: { '\\.[jt]sx?$': ['babel-jest', { caller, plugins: ['@babel/plugin-transform-dynamic-import'] }] },
      moduleNameMapper: {
        '^@/platform/(?:\\w+/)?(settings|locale|layoutDirection|secureStorage|appFiles|keptFiles|formFile|appState|openUrl|share|clipboard|vibration|postForm|recorder|camera|imagePicker|videoPicker|videoCompressor|documentPicker|position|downloads|mediaLibrary|shareFile)$': '<rootDir>/src/platform/testing/$1',
        '^@/(.*)$': '<rootDir>/src/$1',
      },
    },
    {
      displayName: 'screens',
      preset: 'jest-expo/android',
      testMatch: ['<rootDir>/src/**/*.test.tsx'],
      resolver: 'react-native-worklets/jest/resolver.js',
      setupFilesAfterEnv: ['<rootDir>/jest.setup.ts'],
    },
  ],
};
