const runTests = require('jest-circus/runner')

/** By preset, the modules that this worker has already prepared. */
const prepared = {}

/**
 * Transforms whatever a test file can load, before its first test: on a machine that has never run the tests, that alone
 * takes longer than a test may. The workers share Jest's cache, so each takes the modules in a random order, or they
 * would all transform the same ones at the same time.
 */
function transformModules(runtime, preset, testPath) {
  prepared[preset] ??= new Set()
  const waiting = [testPath]
  while (waiting.length > 0) {
    const [file] = waiting.splice(Math.floor(Math.random() * waiting.length), 1)
    for (const module of requiredBy(runtime, file)) {
      if (prepared[preset].has(module)) continue
      prepared[preset].add(module)
      waiting.push(module)
    }
  }
}

/** Skips what can't be transformed or found: a test that does load it will say so, and others don't need it. */
function requiredBy(runtime, file) {
  const attempt = (work) => {
    try {
      return work()
    } catch {
      return ''
    }
  }
  const code = attempt(() => runtime.transformFile(file))
  return [...code.matchAll(/\brequire\(["']([^"']+)["']\)/g)]
    .map(([, name]) =>
      attempt(() => runtime._resolver.getMockModule(file, name) ?? runtime._resolveCjsModule(file, name)),
    )
    .filter((module) => /\.[cm]?[jt]sx?$/.test(module))
}

module.exports = (globalConfig, config, environment, runtime, testPath, ...more) => {
  transformModules(runtime, config.id, testPath)
  return runTests(globalConfig, config, environment, runtime, testPath, ...more)
}
