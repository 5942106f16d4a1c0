/** Packages that ship what Jest can't run as it is: ES modules, or pictures. */
const transformed = [
  ...['react-native', '@react-native', '@react-navigation', 'standard-navigation', 'expo', '@expo'],
  ...['@noble', 'micro-rsa-dsa-dh', 'lucide-react-native', '@lobehub'],
]

exports.ignorePatterns = (...alsoTransformed) => [
  `/node_modules/(?!(${[...transformed, ...alsoTransformed].join('|')}))`,
  '/node_modules/(react-native-reanimated/plugin|@react-native/babel-preset)/',
]

/** Babel for a preset's platform. The app's own files go through React Compiler, as they do in a build. */
exports.transformsFor = (preset) => {
  const babel = preset.transform['\\.[jt]sx?$']
  const compiled = [babel[0], { caller: { ...babel[1].caller, supportsReactCompiler: true } }]
  return { '^(?!.*(node_modules|\\.test\\.)).*/src/.*\\.tsx?$': compiled, '\\.m?[jt]sx?$': babel }
}
