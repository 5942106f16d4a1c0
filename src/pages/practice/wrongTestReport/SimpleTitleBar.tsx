import { Pressable, StatusBar, type StatusBarStyle, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { BackArrow } from '@/components/ui/layout/BackArrow'
import { back } from '@/core/navigation'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

type Props = {
  barStyle?: StatusBarStyle
  leftClick?: () => void
  backgroundColor?: string
  /** In design units. */
  height?: number
  contentColor?: string
  title?: string
  titleClick?: () => void
  bottomShadowColor?: string
}

/** A plain title bar that also fills the space of the status bar. */
export function SimpleTitleBar({
  barStyle = 'default',
  leftClick = back,
  backgroundColor = '#ffffff',
  height = 100,
  contentColor = '#333333',
  title = '标题',
  titleClick,
  bottomShadowColor = '#E4E4E4',
}: Props) {
  const { top } = useScreenInsets()
  return (
    <View style={[s.bar, { paddingTop: top, backgroundColor, borderBottomColor: bottomShadowColor }]}>
      <StatusBar barStyle={barStyle} />
      <View style={[s.row, { height: scaleSize(height) }]}>
        <BackArrow size={66} color={contentColor} onPress={() => leftClick()} style={s.back} />
        <Pressable disabled={!titleClick} onPress={titleClick} style={s.titleBox}>
          <Text numberOfLines={1} style={[s.title, { color: contentColor }]}>
            {title}
          </Text>
        </Pressable>
      </View>
    </View>
  )
}

const s = sheet({
  bar: { borderBottomWidth: 1 },
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 132 },
  back: { alignItems: 'center', justifyContent: 'center', width: 132, height: '100%' },
  titleBox: { flex: 1 },
  title: { fontSize: 32, fontWeight: 'bold', textAlign: 'center' },
})
