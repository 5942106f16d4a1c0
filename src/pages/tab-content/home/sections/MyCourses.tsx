/*
 * Shows the course packs a user has bought as a carousel of cards, and renders nothing while there
 * are none. The bought courses come from the home data and pass through `validPacks`; each pack
 * that is left becomes a `CourseCard`. A press on a card goes to `open`, which reports the click
 * and then opens the pack.
 */
import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import { Text, View } from 'react-native'
import { CoursePackCover } from '@/components/ui/CoursePackCover'
import { LoopCarousel } from '@/components/ui/paging/LoopCarousel'
import type { CoursePack } from '@/core/api'
import { colorList, packSize, typeList, validPacks } from '@/core/learning/coursePacks'
import { openCoursePack } from '@/core/learning/openCoursePack'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { reportHomeClick } from '../click'
import { useHomeData } from '../data'
import { CONTENT_WIDTH } from '../rules'
import { TitledSection } from './Section'
import { Touchable } from './Touchable'

/**
 * The 32 matches the carousel's `paddingLeft` and the 24 is room left over at the right.
 * `pageWidth` is this width plus 16, so a change here also moves the paging.
 */
const CARD_WIDTH = CONTENT_WIDTH - scaleSize(32 + 24)

function open(pack: CoursePack) {
  // The inner fallback keeps the word "undefined" out of the reported page name when `typeList`
  // has no label for the type.
  const page = `${typeList[pack.course_pack_type ?? 0] ?? ''}详情页`
  reportHomeClick('推荐位', '我的课程推荐位_进入课程', page, pack.course_pack_id)
  openCoursePack(pack)
}

export function MyCourses() {
  // Data that has not arrived counts as an empty list, so the section takes no room until there is
  // a pack to show.
  const packs = validPacks(useHomeData('boughtCourses') ?? [])
  if (packs.length === 0) return null
  return (
    <TitledSection icon={books} title="我的课程">
      <LoopCarousel
        needPartScroll
        pageWidth={CARD_WIDTH + scaleSize(16)}
        scrollStyle={[s.carousel, { width: CONTENT_WIDTH }]}
        notDot={packs.length < 2}
        indicatorPosition={scaleSize(132)}
        indicatorWidth={scaleSize(8)}
        activeIndicatorWidth={scaleSize(24)}
        indicatorHeight={scaleSize(4)}
        indicatorMargin={scaleSize(4)}
        indicatorInactiveColor="#EBEBEB"
        indicatorActiveColor={colors.primary}
      >
        {packs.map((pack, at) => (
          <CourseCard key={pack.course_pack_id ?? at} pack={pack} />
        ))}
      </LoopCarousel>
    </TitledSection>
  )
}

function CourseCard({ pack }: { pack: CoursePack }) {
  // The same fallback to type 0 as in `open`, so the tag on the card and the page name in the
  // report agree.
  const type = pack.course_pack_type ?? 0
  return (
    <Touchable onPress={() => open(pack)} style={[s.card, { width: CARD_WIDTH }]}>
      <CoursePackCover pack={pack} style={s.cover} />
      <View style={s.about}>
        <View style={s.titleRow}>
          {typeList[type] && <Text style={[s.type, { backgroundColor: colorList[type] }]}>{typeList[type]}</Text>}
          <Text numberOfLines={1} style={s.name}>
            {pack.course_pack_name}
          </Text>
        </View>
        <Text numberOfLines={1} style={s.note}>
          {packSize(pack)}
        </Text>
      </View>
      <View style={s.action}>
        <View style={[s.button, gradient('#3DBBFF, #0090F0')]}>
          <Text style={s.buttonText}>去学习</Text>
        </View>
        <Text style={s.note}>{pack.is_study_today ? '今日已学习' : '今日未学习'}</Text>
      </View>
    </Touchable>
  )
}

/**
 * Cover and card share the height 116, so the cover fills the card from top to bottom. `about`
 * takes the width between cover and button, which makes long names end in an ellipsis instead of
 * pushing the button out.
 */
const s = sheet({
  carousel: { paddingLeft: 32 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 14, height: 116 },
  cover: { width: hd(132, 200), height: 116 },
  about: { flex: 1, gap: 12 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  type: {
    paddingHorizontal: 8,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 20,
    lineHeight: 32,
    color: colors.white,
  },
  name: { flex: 1, fontSize: 28, fontWeight: 'bold', color: colors.text },
  note: { fontSize: 24, color: colors.textSecondary },
  action: { alignItems: 'center', gap: 8 },
  button: { width: 128, height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: 28 },
  buttonText: { fontSize: 26, fontWeight: 'bold', color: colors.white },
})
