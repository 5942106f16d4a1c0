const { relative } = require('node:path')

/** What Metro makes of a picture or a sound for the browser, under a name that a test can read. */
module.exports = {
  process: (_, file, { config }) => {
    const address = JSON.stringify(relative(config.rootDir, file))
    return { code: `module.exports = ${/\.wav$/.test(file) ? address : `{ uri: ${address} }`}` }
  },
  getCacheKey: (_, file) => file,
}
