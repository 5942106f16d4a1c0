module.exports = (api) => {
  api.cache(true)
  return {
    // Stops at a function that React Compiler can't compile, instead of leaving it out in silence.
    presets: [['babel-preset-expo', { 'react-compiler': { panicThreshold: 'all_errors' } }]],
    // Metro loads a lazy import by itself, Jest can't.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  }
}
