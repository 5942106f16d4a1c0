import { type ReactNode, useEffect } from 'react'
import { StatusBar, type StatusBarStyle, StyleSheet, View } from 'react-native'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { DEVICE_HEIGHT, STATUS_BAR_HEIGHT } from '@/core/style/deviceMetrics'
import { os } from '@/platform/os'

type Props = {
  translucent?: boolean
  barStyle?: StatusBarStyle
  statusColor?: string
  hidden?: boolean
  backgroundColor?: string
  children?: ReactNode
}

const isAndroid = os === 'android'

/** A screen's outer wrapper: configures the status bar and fills the remaining height. */
export function StatusBarLayout({
  translucent,
  barStyle,
  statusColor = 'rgba(0,0,0,0)',
  hidden,
  backgroundColor = colors.white,
  children,
}: Props) {
  const isLight = useAppSelector(selectThemeType) === 'lightTheme'

  useEffect(() => {
    if (isAndroid) StatusBar.setTranslucent(translucent ?? true)
  }, [translucent])

  return (
    <View style={[s.body, { backgroundColor }]}>
      <StatusBar
        translucent={translucent}
        barStyle={barStyle ?? (isLight ? 'dark-content' : 'light-content')}
        backgroundColor={statusColor}
        hidden={hidden}
      />
      {!isAndroid && <View style={[s.band, { backgroundColor: statusColor, opacity: translucent ? 0 : 1 }]} />}
      {children}
    </View>
  )
}

const s = StyleSheet.create({
  body: { flex: 1, minHeight: isAndroid ? DEVICE_HEIGHT : DEVICE_HEIGHT - STATUS_BAR_HEIGHT },
  band: { position: 'absolute', top: 0, width: '100%', height: STATUS_BAR_HEIGHT },
})
