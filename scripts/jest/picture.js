const { relative } = require('node:path')

/** Jest transform for pictures and sounds: the same shape as in Metro's web build, with the file's path as the URL. */
module.exports = {
  process: (_, file, { config }) => {
    const address = JSON.stringify(relative(config.rootDir, file))
    return { code: `module.exports = ${/\.wav$/.test(file) ? address : `{ uri: ${address} }`}` }
  },
  getCacheKey: (_, file) => file,
}
