const { relative } = require('node:path')

/** What Metro makes of a picture for the browser, under a name that a test can read. */
module.exports = {
  process: (_, file, { config }) => ({
    code: `module.exports = { uri: ${JSON.stringify(relative(config.rootDir, file))} }`,
  }),
  getCacheKey: (_, file) => file,
}
