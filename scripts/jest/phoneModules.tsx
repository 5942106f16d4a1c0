// Stand-ins for the native code that the presets don't cover. The app host's modules stay absent.

Object.assign(globalThis, {
  requestIdleCallback: (task: () => void) => setTimeout(task, 1),
  cancelIdleCallback: (handle: number) => clearTimeout(handle),
})

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
)
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default)
jest.mock('@sentry/react-native', () => ({ init() {}, setUser() {}, captureException: jest.fn() }))
jest.mock('react-native-view-shot', () => ({ captureRef: async () => 'file:///poster.png' }))

jest.mock('expo-secure-store', () => {
  const stored = new Map<string, string>()
  return {
    getItemAsync: async (key: string) => stored.get(key) ?? null,
    setItemAsync: async (key: string, text: string) => void stored.set(key, text),
    deleteItemAsync: async (key: string) => void stored.delete(key),
  }
})
jest.mock('expo-device', () => ({ brand: 'Tavrin', modelName: 'One', osVersion: '14', DeviceType: { TABLET: 2 } }))
jest.mock('expo-audio', () => ({ createAudioPlayer: () => ({ play() {}, seekTo() {}, currentTime: 0 }) }))

jest.mock('expo-video', () => {
  const { useState }: typeof import('react') = require('react')
  const newPlayer = () => ({
    ...{ play() {}, pause() {}, replaceAsync: async () => {}, addListener: () => ({ remove() {} }) },
    ...{ currentTime: 0, duration: 0, status: 'loading' },
  })
  return { VideoView: 'VideoView', useVideoPlayer: () => useState(newPlayer)[0], createVideoPlayer: newPlayer }
})

jest.mock('react-native-webview', () => {
  const { Component }: typeof import('react') = require('react')
  class WebView extends Component {
    injectJavaScript() {}
    postMessage() {}
    reload() {}
    render() {
      return null
    }
  }
  return { WebView }
})
