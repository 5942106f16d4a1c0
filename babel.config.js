const EXPO = 'babel-preset-expo'
const isPartlyCompiled = (file = '') => /core\/api\/(cache|useRequest)\.ts$/.test(file)

module.exports = (api) => {
  api.cache(true)
  return {
    // Stops at a function that React Compiler can't compile, instead of leaving it out in silence.
    presets: [[EXPO, { 'react-compiler': { panicThreshold: 'all_errors' } }]],
    overrides: [{ test: isPartlyCompiled, presets: [EXPO] }],
    // Metro loads a lazy import by itself, Jest can't.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  }
}
