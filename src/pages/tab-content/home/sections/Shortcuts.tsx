/*
 * Draws the shortcut tiles in a big and a small group and covers their loading and failure too.
 * Until the data has arrived, the `COMING` tiles go through the same `tilesOf` and `tile`, so the
 * section already has its layout. After a failure those tiles stay as invisible spacers under a
 * retry row.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { LoadRow } from '@/components/ui/layout/LoadState'
import type { ShortcutEntry } from '@/core/api'
import { reload } from '@/core/api/cache'
import { getPageChName } from '@/core/navigation'
import { jumpTo } from '@/core/navigation/jumpTarget'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { useArrival } from '../arrivals'
import { reportHomeClick } from '../click'
import { useHomeData } from '../data'
import { homeEntries } from '../requests'
import { CONTENT_WIDTH, tilesOf } from '../rules'
import { Section, type SectionProps } from './Section'
import { ServerPicture } from './ServerPicture'

/**
 * On phones two tiles fill 96% of the width. On tablets two take 60% inside the 65% that `s.big`
 * allows, and a small column adds 30%.
 */
const TILE = CONTENT_WIDTH * hd(0.48, 0.3)

/** The tiles before the first response. */
const COMING = [4, 3, 2, 1].map((entrance) => ({ entrance }))

/**
 * Partial because a `COMING` tile has nothing but its `entrance`.
 */
type Tile = Partial<ShortcutEntry>

export function Shortcuts({ setKey }: SectionProps) {
  const entries = useHomeData('shortcuts')
  const arrival = useArrival('shortcuts')
  const hasArrived = arrival === 'arrived'
  // A repeated request counts as failed as well, so the retry row stays up and shows its loading
  // state.
  const hasFailed = arrival !== 'awaited' && arrival !== 'arrived'
  const { big, small } = tilesOf<Tile>(hasArrived ? (entries ?? []) : COMING)

  const open = (entry: Tile) => {
    const { name, h5_url, page_url } = entry
    reportHomeClick('金刚区', `金刚区_${name}`, getPageChName(h5_url || page_url))
    const from = { 来源: '首页二级入口', 入口类型: '首页二级入口' }
    // Daily tasks without a web address live in a root tab, so they switch tabs; with an `h5_url`
    // they jump like the other entries.
    if (name === '每日任务' && !h5_url) setKey('StarCenter', 'taskList')
    else jumpTo(entry, { web: from, entry: from })
  }
  // Takes a height first and returns the callback for `map`. Heights are relative to a width of
  // 165: a tile 330 wide is 304 high for 152 and 144 high for 72.
  const tile = (height: number) => (entry: Tile) => {
    const picture = (
      <ServerPicture
        contentFit="fill"
        source={entry.icon}
        label={entry.name}
        style={{ width: TILE, height: (TILE * height) / 165 }}
      />
    )
    // No button before arrival, since a tile hidden by opacity would still take presses.
    if (!hasArrived) return <View key={entry.entrance}>{picture}</View>
    return (
      <Pressable
        key={entry.entrance}
        role="button"
        aria-label={entry.name}
        onPress={() => open(entry)}
        style={({ pressed }) => pressed && s.pressed}
      >
        {picture}
      </Pressable>
    )
  }

  // The big group decides: small tiles alone do not bring up the section.
  if (big.length === 0) return null
  return (
    <Section>
      <View style={[s.tiles, hasFailed && s.hidden]}>
        <View style={s.big}>{big.map(tile(152))}</View>
        {small.length > 0 && <View style={s.small}>{small.map(tile(72))}</View>}
      </View>
      {hasFailed && (
        <View style={[StyleSheet.absoluteFill, s.failure]}>
          <LoadRow isLoading={arrival === 'repeated'} onRetry={() => reload(homeEntries.shortcuts.query)} />
        </View>
      )}
    </Section>
  )
}

const s = sheet({
  tiles: { flexDirection: hd('column', 'row'), justifyContent: 'space-between', rowGap: 32 },
  big: { flexDirection: 'row', justifyContent: 'space-between', width: hd('100%', '65%') },
  small: { flexDirection: hd('row', 'column'), justifyContent: 'space-between' },
  pressed: { opacity: 0.7 },
  hidden: { opacity: 0 },
  failure: { justifyContent: 'center' },
})
