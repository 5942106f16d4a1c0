const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// The build's settings are written into the code: what was made with others must not come out of the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

// A module is evaluated when one of its exports is first used, not at the start. So is its top-level code.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
})

/** Imported by some packages and required by others, these would be bundled twice. */
const DUAL_PACKAGES = ['@sentry/core', 'immer']

config.resolver.resolveRequest = (context, name, platform) => {
  // Session replay works in browsers only, where the app has no crash client.
  if (name.startsWith('@sentry-internal/replay')) return { type: 'empty' }
  // Needed only by the wheel picker's date picker, which the app doesn't use.
  if (name === 'date-fns' && context.originModulePath.includes('wheel-picker')) return { type: 'empty' }
  const asked = DUAL_PACKAGES.includes(name) ? { ...context, isESMImport: true } : context
  return context.resolveRequest(asked, name, platform)
}

/** The sandbox shares the dev server's origin. A build never asks, and does without it. */
config.server.enhanceMiddleware = (bundler) => {
  let answer
  return (...request) => {
    answer ??= require('tsx/cjs/api').require('./scripts/server.ts', __filename).withSandbox(bundler)
    answer(...request)
  }
}

module.exports = config
