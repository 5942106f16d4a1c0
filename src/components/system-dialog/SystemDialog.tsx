/*
 * Compares the device's Android version with the oldest supported one, reports the result to the
 * caller and, if the version is too old, covers the screen with a dialog whose one button exits
 * the app. The report and the dialog are separate: `isShow` holds back the dialog but not the
 * report.
 */
import wave from '@lobehub/fluent-emoji-3d/assets/1f44b.webp'
import fox from '@lobehub/fluent-emoji-3d/assets/1f98a.webp'
import { Image } from 'expo-image'
import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { FullScreenOverlay } from '@/components/ui/dialogs/FullScreenOverlay'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { exitApp } from '@/platform/backKey'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import background from './background.svg'
import close from './close.svg'

/**
 * Major version; 6 itself is still supported.
 */
const OLDEST = 6

/** Reports through `onStop` whether this Android version is too old, and if so shows an exit-only dialog. */
export function SystemDialog({ isShow, onStop }: { isShow: boolean; onStop: (isTooOld: boolean) => void }) {
  const version = deviceInfoApp._systemVersion()
  // `parseInt` reads the leading whole number, so '5.1.1' becomes 5 and is too old, while '10'
  // becomes 10 and passes. A version that starts with a name gives NaN, and since NaN < 6 is
  // false, an unreadable version doesn't lock the user out.
  const isTooOld = os === 'android' && Number.parseInt(version, 10) < OLDEST

  // Runs after mounting and again when a dependency changes. `onStop` should keep its identity
  // between renders, or it is called after each of them.
  useEffect(() => {
    // On iOS there is no report at all, not even false, so a caller can't wait for one there.
    if (os === 'android') onStop(isTooOld)
  }, [isShow, onStop, isTooOld])

  return (
    <FullScreenOverlay isVisible={isShow && isTooOld}>
      <View role="alertdialog" aria-modal style={s.box}>
        <Image source={background} style={s.background} />
        <Image source={fox} style={s.fox} />
        <Image source={wave} style={s.wave} />
        <View style={s.column}>
          <Text style={s.title}>非常抱歉，检测到您的设备系统版本过低，很多功能无法使用</Text>
          <Text style={s.line}>• 您的系统版本：安卓{version}</Text>
          <Text style={s.line}>
            • 推荐系统版本：<Text style={s.accent}>安卓6.0及以上</Text>
          </Text>
          <Pressable role="button" style={s.button} onPress={exitApp}>
            <Image source={close} style={StyleSheet.absoluteFill} />
            <Text style={s.buttonText}>退出App</Text>
          </Pressable>
          <Text style={s.farewell}>建议您换个设备再来哦，等你~</Text>
        </View>
      </View>
    </FullScreenOverlay>
  )
}

/**
 * The pictures are positioned absolutely and take no space, so the column's top margin of 240
 * counts from the top of the box and clears the fox, which ends at 200. The fox is centred by its
 * numbers: (636 - 200) / 2 = 218.
 */
const s = sheet({
  box: { width: 636, height: 800 },
  background: { position: 'absolute', top: 0, left: 0, width: 636, height: 700 },
  fox: { position: 'absolute', left: 218, top: 0, width: 200, height: 200 },
  wave: { position: 'absolute', left: 396, top: 84, width: 92, height: 92 },
  column: { width: 506, marginTop: 240, alignSelf: 'center' },
  title: { marginBottom: 24, fontSize: 32, lineHeight: 46, fontWeight: '600', color: colors.text },
  line: { fontSize: 28, lineHeight: 48, color: colors.textSecondary },
  accent: { color: '#FF8A1F' },
  button: { width: 508, height: 152, marginTop: 8, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 34, fontWeight: '600', color: colors.white },
  farewell: { fontSize: 26, lineHeight: 40, color: colors.textHint, textAlign: 'center' },
})
