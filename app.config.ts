import type { ExpoConfig } from 'expo/config'

// The same variables and defaults as in src/core/settings.ts, which only the app can load.
const bundleIdentifier = process.env.EXPO_PUBLIC_IOS_BUNDLE_ID || 'com.zornelapp'
const weChatAppId = process.env.EXPO_PUBLIC_WECHAT_APP_ID || 'wx0000000000000000'
const universalLink = process.env.EXPO_PUBLIC_UNIVERSAL_LINK

/** Alipay returns to the app through this scheme, WeChat through the app's id. */
const ALIPAY_RETURN = 'zornelappalipay'
const ICON = './src/pages/assets/app-icon.png'
/** The ground of the launch picture, as in src/shell/LaunchPicture.tsx. */
const LAUNCH_GROUND = '#EBF7FF'

const config: ExpoConfig = {
  name: 'Tavrin',
  slug: 'tavrin',
  version: '7.8.1',
  icon: ICON,
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  backgroundColor: LAUNCH_GROUND,
  platforms: ['android', 'ios', 'web'],
  android: {
    package: 'com.zornelapp',
    scheme: ALIPAY_RETURN,
    permissions: [
      ...['VIBRATE', 'POST_NOTIFICATIONS', 'CAMERA'],
      // The carrier's one-tap login switches to mobile data.
      ...['ACCESS_NETWORK_STATE', 'ACCESS_WIFI_STATE', 'CHANGE_NETWORK_STATE'],
      // The IMEI of the activation report, and the update package of the tablet maker's devices.
      ...['READ_PHONE_STATE', 'REQUEST_INSTALL_PACKAGES'],
    ],
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
  },
  ios: {
    bundleIdentifier,
    supportsTablet: true,
    // An iPad app that may share the screen can't lock its orientation.
    requireFullScreen: true,
    scheme: [ALIPAY_RETURN, weChatAppId],
    associatedDomains: universalLink ? [`applinks:${new URL(universalLink).host}`] : undefined,
    infoPlist: {
      LSApplicationQueriesSchemes: ['weixin', 'weixinULAPI', 'weixinURLParamsAPI', 'alipay', 'alipays'],
      // The system speaks the app's language in it: in the camera, in the menu over a text.
      CFBundleDevelopmentRegion: 'zh-Hans',
      CFBundleLocalizations: ['zh-Hans'],
      // The game and full-screen video turn the screen.
      UISupportedInterfaceOrientations: ['Portrait', 'LandscapeLeft', 'LandscapeRight'].map(
        (orientation) => `UIInterfaceOrientation${orientation}`,
      ),
    },
  },
  web: { bundler: 'metro', output: 'single', lang: 'zh-CN', favicon: ICON },
  plugins: [
    [
      'expo-image-picker',
      {
        photosPermission: '需要访问相册，用来选择头像。',
        cameraPermission: '需要使用相机，用来拍摄头像。',
        microphonePermission: false,
      },
    ],
    ['expo-audio', { microphonePermission: false, recordAudioAndroid: false, enableBackgroundPlayback: false }],
    ['expo-video', { supportsBackgroundPlayback: false, supportsPictureInPicture: false }],
    ['expo-secure-store', { faceIDPermission: false }],
    ['expo-screen-orientation', { initialOrientation: 'PORTRAIT_UP' }],
    [
      'expo-splash-screen',
      {
        backgroundColor: LAUNCH_GROUND,
        // Android shows no more than a circle of 192 dp in the middle.
        android: { image: './src/pages/assets/launch_icon.png', imageWidth: 288 },
        ios: {
          image: './src/pages/assets/launch_screen.png',
          tabletImage: './src/pages/assets/launch_screen_ipad.png',
          enableFullScreenImage_legacy: true,
        },
      },
    ],
    // Built with Xcode 27, an app doesn't start without scenes. Expo 58 has them by itself.
    ['expo-build-properties', { ios: { enableSceneSupport: true } }],
    ['./scripts/withAppHost.js', { visibleApps: ['com.tencent.mm', 'com.eg.android.AlipayGphone'] }],
  ],
  experiments: { reactCompiler: true },
}

export default config
