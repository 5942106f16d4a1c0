import { Pressable, View } from 'react-native'
import type { ShortcutEntry } from '@/core/api'
import { getPageChName } from '@/core/navigation'
import { jumpTo } from '@/core/navigation/jumpTarget'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { reportHomeClick } from '../click'
import { useHomeData } from '../data'
import { CONTENT_WIDTH, tilesOf } from '../rules'
import { Section, type SectionProps } from './Section'
import { ServerPicture } from './ServerPicture'

const TILE = CONTENT_WIDTH * hd(0.48, 0.3)

export function Shortcuts({ setKey }: SectionProps) {
  const { big, small } = tilesOf(useHomeData('shortcuts') ?? [])

  const open = (entry: ShortcutEntry) => {
    const { name, h5_url, page_url } = entry
    reportHomeClick('金刚区', `金刚区_${name}`, getPageChName(h5_url || page_url))
    const from = { 来源: '首页二级入口', 入口类型: '首页二级入口' }
    if (name === '每日任务' && !h5_url) setKey('StarCenter', 'taskList')
    else jumpTo(entry, { web: from, entry: from })
  }
  const tile = (height: number) => (entry: ShortcutEntry) => (
    <Pressable
      key={entry.entrance}
      role="button"
      aria-label={entry.name}
      onPress={() => open(entry)}
      style={({ pressed }) => pressed && s.pressed}
    >
      <ServerPicture contentFit="fill" source={entry.icon} style={{ width: TILE, height: (TILE * height) / 165 }} />
    </Pressable>
  )

  if (big.length === 0) return null
  return (
    <Section>
      <View style={s.tiles}>
        <View style={s.big}>{big.map(tile(152))}</View>
        {small.length > 0 && <View style={s.small}>{small.map(tile(72))}</View>}
      </View>
    </Section>
  )
}

const s = sheet({
  tiles: { flexDirection: hd('column', 'row'), justifyContent: 'space-between', rowGap: 32 },
  big: { flexDirection: 'row', justifyContent: 'space-between', width: hd('100%', '65%') },
  small: { flexDirection: hd('row', 'column'), justifyContent: 'space-between' },
  pressed: { opacity: 0.7 },
})
