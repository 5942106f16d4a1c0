const { getWebPreset } = require('jest-expo/config')

const { displayName, ...preset } = getWebPreset()
const babel = preset.transform['\\.[jt]sx?$']
/** The app's own files go through React Compiler, as they do in a build. */
const compiled = [babel[0], { caller: { ...babel[1].caller, supportsReactCompiler: true } }]

/** Packages that ship what Jest can't run as it is: ES modules, or pictures. */
const transformed = [
  ...['react-native', '@react-native', '@react-navigation', 'standard-navigation', 'expo', '@expo'],
  ...['@noble', 'micro-rsa-dsa-dh', 'lucide-react-native', '@lobehub'],
]

module.exports = {
  ...preset,
  testEnvironment: './scripts/jest/environment.ts',
  testEnvironmentOptions: { url: 'http://localhost:8100/' },
  testTimeout: 30_000,
  globals: { IS_REACT_ACT_ENVIRONMENT: true, IS_REACT_NATIVE_TEST_ENVIRONMENT: true },
  // First, or the preset's rule for phones answers for packages that aren't transformed.
  moduleNameMapper: { '^react-native$': 'react-native-web', ...preset.moduleNameMapper },
  testMatch: ['<rootDir>/{src,sandbox}/**/*.test.{ts,tsx}'],
  transform: {
    '^(?!.*(node_modules|\\.test\\.)).*/src/.*\\.tsx?$': compiled,
    '\\.m?[jt]sx?$': babel,
    '\\.(webp|svg|png|wav)$': './scripts/jest/picture.js',
  },
  transformIgnorePatterns: [`/node_modules/(?!(${transformed.join('|')}))`],
}
