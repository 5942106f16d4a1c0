// Runs *.phone.test.tsx with the phones' own files (no *.web.ts), once as Android and once as iOS.
const { getAndroidPreset, getIOSPreset } = require('jest-expo/config')
const { ignorePatterns, transformsFor } = require('./scripts/jest/transforms')

const project = ({ watchPlugins, ...preset }) => ({
  ...preset,
  resolver: './scripts/jest/phoneResolver.js',
  testRunner: './scripts/jest/runner.js',
  setupFiles: [...preset.setupFiles, 'react-native-gesture-handler/jestSetup', './scripts/jest/phoneModules.tsx'],
  testMatch: ['<rootDir>/src/**/*.phone.test.{ts,tsx}'],
  transform: { ...transformsFor(preset), ...preset.transform },
  // For React Native these resolve to ES modules.
  transformIgnorePatterns: ignorePatterns('immer', 'react-redux', '@reduxjs'),
})

module.exports = { projects: [project(getAndroidPreset()), project(getIOSPreset())], testTimeout: 180_000 }
