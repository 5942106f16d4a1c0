module.exports = (api) => {
  api.cache(true)
  return {
    presets: ['babel-preset-expo'],
    // Metro loads a lazy import by itself, Jest can't.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  }
}
