const { getWebPreset } = require('jest-expo/config')
const { ignorePatterns, transformsFor } = require('./scripts/jest/transforms')

const { displayName, ...preset } = getWebPreset()

module.exports = {
  ...preset,
  testRunner: './scripts/jest/runner.js',
  testEnvironment: './scripts/jest/environment.ts',
  testEnvironmentOptions: { url: 'http://localhost:8100/' },
  // The first test of a file also evaluates the app's modules. A busy machine may take longer; others never wait for it.
  testTimeout: 90_000,
  globals: { IS_REACT_ACT_ENVIRONMENT: true, IS_REACT_NATIVE_TEST_ENVIRONMENT: true },
  // First, or the preset's rule for phones answers for packages that aren't transformed.
  moduleNameMapper: { '^react-native$': 'react-native-web', ...preset.moduleNameMapper },
  testMatch: ['<rootDir>/{src,sandbox}/**/*.test.{ts,tsx}'],
  testPathIgnorePatterns: ['\\.phone\\.test\\.'],
  transform: { ...transformsFor(preset), '\\.(webp|svg|png|wav)$': './scripts/jest/picture.js' },
  transformIgnorePatterns: ignorePatterns(),
}
