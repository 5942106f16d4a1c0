import paper from '@lobehub/fluent-emoji-3d/assets/1f4c4.webp'
import honey from '@lobehub/fluent-emoji-3d/assets/1f36f.webp'
import butterfly from '@lobehub/fluent-emoji-3d/assets/1f98b.webp'
import pizza from '@lobehub/fluent-emoji-3d/assets/1f355.webp'
import clock from '@lobehub/fluent-emoji-3d/assets/1f550.webp'
import football from '@lobehub/fluent-emoji-3d/assets/26bd.webp'
import { Image } from 'expo-image'
import { useRef } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { HotUpdateDialog } from '@/components/update/HotUpdateDialog'
import type { TabKey } from '@/core/navigation'
import { sheet } from '@/core/sheet'
import { TabScene } from '../TabScene'

type Props = {
  activePageKey: TabKey
  /** Turns to another tab; `desc` names the game that is to open there. */
  setKey: (key: TabKey, desc: string) => void
  /** Told at every scroll: whether the list is away from its top, and the list. */
  setHomeOutFirst: (isOut: boolean, list: ScrollView | null) => void
}

const findings: [picture: number, text: string][] = [
  [honey, '蜂巢里的小房间都是六边形，省料又结实。'],
  [football, '足球由 12 块五边形和 20 块六边形拼成。'],
  [pizza, '一张比萨直直地切 3 刀，最多能切成 7 块。'],
  [clock, '从 12 点到 1 点，时针正好走过 30 度。'],
  [butterfly, '蝴蝶的两边翅膀左右对称。'],
  [paper, '把纸对折 5 次，就叠成了 32 层。'],
]

export default function HomePage({ setHomeOutFirst }: Props) {
  const list = useRef<ScrollView>(null)
  return (
    <>
      <ScrollView
        ref={list}
        contentContainerStyle={s.list}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setHomeOutFirst(nativeEvent.contentOffset.y > 0, list.current)}
      >
        <TabScene title="你好呀，小数学家！" text="生活里到处都藏着数学">
          {findings.map(([picture, text]) => (
            <View key={text} style={s.finding}>
              <Image source={picture} style={s.picture} />
              <Text style={s.text}>{text}</Text>
            </View>
          ))}
        </TabScene>
      </ScrollView>
      <HotUpdateDialog />
    </>
  )
}

const s = sheet({
  list: { flexGrow: 1 },
  finding: { flexDirection: 'row', alignItems: 'center', marginTop: 40, gap: 24 },
  picture: { width: 96, height: 96 },
  text: { flex: 1, fontSize: 28, lineHeight: 42, color: '#333' },
})
