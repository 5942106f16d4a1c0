const reactNative = require('@react-native/jest-preset/jest/resolver')
const worklets = require('react-native-worklets/jest/resolver')

/** Jest takes one resolver. Worklets' own leaves out its native files; React Native's does the rest. */
module.exports = (request, options) =>
  worklets(request, {
    ...options,
    defaultResolver: (name, narrowed) => reactNative(name, { ...narrowed, defaultResolver: options.defaultResolver }),
  })
