/*
 * Shows the goods in sections below a strip of categories and keeps the two in step. A tap on the
 * strip runs jumpTo, which scrolls the list; a scroll of the list runs follow, which selects the
 * entry for the section in view. Both rely on the heights that measure collects as the sections
 * are laid out. The target ref tells a scroll started by a tap from one made by hand, so the strip
 * doesn't run through the sections in between.
 */
import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { sectionTop } from '@/components/tab-section-list/rules'
import { LoadState } from '@/components/ui/layout/LoadState'
import type { GoodsRecord } from '@/core/api'
import type { RequestState } from '@/core/api/useRequest'
import { tagsList, WELFARE } from '@/core/rewards/goods'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { PricedTile, WelfareTile } from './MallTiles'
import { sectionAt } from './rules'

/**
 * The index in this array links a strip entry, its section in the list and its slot in heights, so
 * all three must keep this order.
 */
const sections = [
  { tab: '福利', text: '限时福利', info: '每日0点重置', value: WELFARE },
  ...tagsList.map((tag) => ({ ...tag, tab: tag.text })),
]

type Props = {
  goods: RequestState<GoodsRecord[]>
  /**
   * Called by a welfare tile once its good is granted; onSelect is called by priced tiles, before
   * anything is exchanged.
   */
  onWelfareTaken: (good: GoodsRecord) => void
  onSelect: (good: GoodsRecord) => void
}

/** The goods by category, under a strip of categories that follows the scroll. */
export function MallSections({ goods, onWelfareTaken, onSelect }: Props) {
  const [selected, setSelected] = useState(0)
  const strip = useRef<ScrollView>(null)
  const list = useRef<ScrollView>(null)
  // Heights, offset and target are refs because scroll and layout events change them often and
  // nothing drawn reads them; only selected has to cause a render.
  const heights = useRef(sections.map(() => 0))
  const offset = useRef(0)
  /** Where the last tap on the strip sent the list. */
  const target = useRef<number>(undefined)

  useEffect(() => {
    // Entries 0 to 2 leave the strip at its start. Beyond them it moves by 96 units per entry:
    // index 4 gives scaleSize(192).
    strip.current?.scrollTo({ x: selected > 2 ? scaleSize((selected - 2) * 96) : 0 })
  }, [selected])

  const jumpTo = (index: number) => {
    // The tapped entry lights up at once. The target must be set before scrollTo, since follow
    // would otherwise treat the first events of the animation as a scroll by hand and select the
    // sections passed on the way.
    setSelected(index)
    target.current = sectionTop(heights.current, index)
    list.current?.scrollTo({ y: target.current, animated: true })
    track('赚奖品_星光商城界面_按钮点击', { 按钮名称: '商品种类按钮' })
    sensorsTrack('starcenter_CLICK', { btn_name: '商品种类按钮' })
  }

  const release = () => {
    target.current = undefined
  }

  // A browser reports no end of momentum, so a tap's scroll also counts as over once the list moves away from its target.
  const follow = (y: number) => {
    const goal = target.current
    // With the list at 0 and a target of 600, an event at 200 is 400 away instead of 600, so the
    // tap's choice stands. It also stands at 600, or if the list ends before the target. A later
    // event at 590 is farther away than 600 was, so the target is dropped and sectionAt chooses
    // again.
    const isApproaching = goal !== undefined && Math.abs(y - goal) <= Math.abs(offset.current - goal)
    // Stored after the comparison, which needs the previous offset, but before the early return,
    // so that the next event is measured against this one.
    offset.current = y
    if (isApproaching) return
    release()
    setSelected(sectionAt(heights.current, y))
  }

  const measure = (index: number, height: number) => {
    // The hidden folder reports no height.
    if (height > 0) heights.current[index] = height
  }

  return (
    <>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={s.strip}
        contentContainerStyle={s.entries}
      >
        {sections.map(({ tab }, index) => (
          <Pressable
            key={tab}
            role="button"
            aria-current={index === selected}
            onPress={() => jumpTo(index)}
            style={[s.entry, index === selected && s.selected]}
          >
            <Text style={[s.entryText, index === selected && s.selectedText]}>{tab}</Text>
          </Pressable>
        ))}
      </ScrollView>
      <LoadState request={goods} empty="礼品正在上架，敬请期待">
        {(all) => (
          <ScrollView
            ref={list}
            scrollEventThrottle={50}
            onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
            onScrollBeginDrag={release}
            contentContainerStyle={s.list}
          >
            {sections.map(({ text, info, value }, index) => (
              <View key={value} onLayout={({ nativeEvent }) => measure(index, nativeEvent.layout.height)}>
                <View style={s.heading}>
                  <Text role="heading" style={s.title}>
                    {text}
                  </Text>
                  <Text style={s.info}>{info}</Text>
                </View>
                <View style={s.grid}>
                  {all
                    .filter(({ attr }) => attr === value)
                    .map((good) =>
                      value === WELFARE ? (
                        <WelfareTile key={good.id} good={good} reload={goods.reload} onTaken={onWelfareTaken} />
                      ) : (
                        <PricedTile key={good.id} good={good} onPress={() => onSelect(good)} />
                      ),
                    )}
                </View>
              </View>
            ))}
          </ScrollView>
        )}
      </LoadState>
    </>
  )
}

/**
 * The grid's margin of -10 cancels the padding of 10 around each tile's cell, which lines the
 * outer tiles up with the section headings.
 */
const s = sheet({
  strip: { flexGrow: 0, flexShrink: 0, marginTop: 32, marginBottom: 12 },
  entries: { flexGrow: 1, justifyContent: 'space-between', gap: 40, paddingHorizontal: SIDE_SPACE },
  entry: { alignItems: 'center', justifyContent: 'center', width: hd(96, 112), height: 58, borderRadius: 20 },
  selected: { backgroundColor: colors.attention },
  entryText: { fontSize: 32, fontWeight: 'bold', color: colors.textSecondary },
  selectedText: { color: colors.white },
  list: { paddingHorizontal: SIDE_SPACE, paddingBottom: 80 },
  heading: { flexDirection: 'row', alignItems: 'baseline', gap: 32, marginTop: 26, marginBottom: 10 },
  title: { fontSize: 32, fontWeight: 'bold', color: colors.text },
  info: { fontSize: 24, color: colors.textSecondary },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -10 },
})
