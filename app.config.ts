import type { ExpoConfig } from 'expo/config'

const config: ExpoConfig = {
  name: 'Tavrin',
  slug: 'tavrin',
  version: '7.8.1',
  icon: './src/pages/assets/app-icon.png',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  android: { package: 'com.zornelapp' },
  ios: { supportsTablet: true },
  web: { bundler: 'metro', output: 'single', lang: 'zh-CN', favicon: './src/pages/assets/app-icon.png' },
  experiments: { reactCompiler: true },
}

export default config
