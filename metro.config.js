const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// The build's settings are written into the code: what was made with others must not come out of the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

/** The sandbox shares the dev server's origin. A build never asks, and does without it. */
config.server.enhanceMiddleware = (bundler) => {
  let answer
  return (...request) => {
    answer ??= require('tsx/cjs/api').require('./scripts/server.ts', __filename).withSandbox(bundler)
    answer(...request)
  }
}

module.exports = config
