import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { basename, join, resolve } from 'node:path'
import { type Outcome, run } from './run'

const PICTURES = ['app-icon', 'launch_icon', 'launch_screen', 'launch_screen_ipad']
/** `expo prebuild` rewrites package.json, so it runs on copies. */
const INPUTS = [
  ...['package.json', 'app.config.ts', 'scripts/withAppHost.js', 'host'],
  ...PICTURES.map((name) => `src/pages/assets/${name}.png`),
]

const hostFiles = () => readdirSync('host', { recursive: true, encoding: 'utf8' }).filter((name) => name.includes('.'))

/** What each generated file must hold for the app to start and work. */
const expectations = (): Record<string, (string | RegExp)[]> => ({
  'android/app/src/main/java/com/zornelapp/MainActivity.kt': ['"main"'],
  'android/app/src/main/AndroidManifest.xml': [
    ...['INTERNET', 'CAMERA', 'VIBRATE', 'POST_NOTIFICATIONS', 'READ_PHONE_STATE', 'REQUEST_INSTALL_PACKAGES'],
    ...['android:scheme="zornelappalipay"', 'com.tencent.mm', 'com.eg.android.AlipayGphone'],
    /RECORD_AUDIO" tools:node="remove"/,
    ...['android:screenOrientation="portrait"', /ALLOW_RESTRICTED_RESIZABILITY" android:value="true"/],
  ],
  'android/app/src/main/res/values/colors.xml': ['splashscreen_background">#EBF7FF<', 'activityBackground">#EBF7FF<'],
  'android/app/src/main/res/values/strings.xml': [/user_interface_style" .*>light</],
  'android/app/src/main/res/values/styles.xml': ['parent="Theme.SplashScreen"'],
  ...Object.fromEntries(hostFiles().map((file) => [`android/app/src/main/assets/${file}`, []])),
  'ios/Tavrin/AppDelegate.swift': ['ExpoReactNativeFactoryProvider'],
  'ios/Tavrin/Info.plist': [
    /UIRequiresFullScreen<\/key>\s*<true/,
    /NSCameraUsageDescription<\/key>\s*<string>需要/,
    /NSPhotoLibraryUsageDescription<\/key>\s*<string>需要/,
    /<string>wx[0-9a-f]{16}</,
    ...['zornelappalipay', 'weixinULAPI', 'alipays', 'UIInterfaceOrientationLandscapeRight'],
    ...['EXExpoAppSceneDelegate', /CFBundleDevelopmentRegion<\/key>\s*<string>zh-Hans</],
  ],
  'ios/Tavrin/SplashScreen.storyboard': ['image="SplashScreenLegacy"'],
  'ios/Tavrin.xcodeproj/project.pbxproj': hostFiles().map((file) => `${basename(file)} in Resources`),
})

function faultsIn(folder: string) {
  return Object.entries(expectations()).flatMap(([file, wanted]) => {
    if (!existsSync(join(folder, file))) return [`${file} is missing`]
    const text = readFileSync(join(folder, file), 'utf8')
    const isThere = (part: string | RegExp) => (typeof part === 'string' ? text.includes(part) : part.test(text))
    return wanted.filter((part) => !isThere(part)).map((part) => `${file} lacks ${part}`)
  })
}

/** Generates the Android and iOS projects outside the work tree, and checks what they carry. */
export async function checkPhoneProjects(): Promise<Outcome> {
  const folder = mkdtempSync(join(tmpdir(), 'tavrin-prebuild-'))
  try {
    for (const input of INPUTS) cpSync(input, join(folder, input), { recursive: true })
    symlinkSync(resolve('node_modules'), join(folder, 'node_modules'))
    const template = resolve('node_modules/expo/template.tgz')
    const generated = await run(`expo prebuild --no-install --template "${template}"`, { cwd: folder })
    if (!generated.ok) return generated
    const faults = faultsIn(folder)
    return { ok: faults.length === 0, output: faults.join('\n') }
  } finally {
    rmSync(folder, { recursive: true, force: true })
  }
}
