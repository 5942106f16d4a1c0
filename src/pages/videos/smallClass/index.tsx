/*
 * Shows the synchronous videos of the user's current book, one section per unit, with a tab bar to
 * move between units. The book selects the request, `readVideoList` cleans the answer, and
 * `LoadState` passes the units and the last-watched record on to the sections. Users who are not
 * members also get the banner above the list. If something was watched before, a button at the
 * right edge scrolls back to it.
 */
import pin from '@lobehub/fluent-emoji-3d/assets/1f4cd.webp'
import { Image } from 'expo-image'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useZhugeEnterPage } from '@/analytics/pageHooks'
import { TabSectionList, TabVideoScrollFunc } from '@/components/tab-section-list'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { ScrollTitleBarNew } from '@/components/ui/paging/ScrollTitleBarNew'
import type { TitleBarProps } from '@/components/ui/paging/SwipeTabPager'
import { videoApi } from '@/core/api'
import { useCachedRequest } from '@/core/api/useRequest'
import { gradePosition, useBook } from '@/core/learning/useBook'
import { useFocusedEffect, useParams } from '@/core/navigation'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, LEFT_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'
import { useIsMember } from '@/core/user/useIsMember'
import { gradient } from '@/platform/gradient'
import { MemberBanner } from './MemberBanner'
import { numeralOf, readVideoList } from './rules'
import { UnitSection } from './UnitSection'

/**
 * Joins two places: the list gets it as its `id`, and the jump button looks up the scroll function
 * in `TabVideoScrollFunc` under the same key. Both must use the same value, or the button does
 * nothing.
 */
const LIST_ID = 'tbsp'

export default function SmallClassPage() {
  const { sourcePage, source } = useParams('smallClass')
  const book = useBook()
  const isMember = useIsMember()
  const request = useCachedRequest(videoApi.getVideoList, gradePosition(book))
  const data = readVideoList(request.data?.data)
  // `hasFailed` replaces the request's own flag and follows the readable data instead. An answer
  // without units therefore counts as a failure, while a list that can still be read does not. An
  // empty array of units is no failure: it leads to the empty text.
  const list = { ...request, data, hasFailed: !data }
  // The reload is tied to focus as well as to the book, so progress made in the player can show up
  // after returning to the list.
  useFocusedEffect(() => {
    request.reload()
  }, [book.term, book.publisher])
  // `||` also skips empty strings, so the first source with text is reported, and 首页 if there is
  // none.
  useZhugeEnterPage('进入_视频列表页', { 来源: sourcePage || source || '首页' })

  // `findIndex` gives -1 when nothing was watched or the unit is no longer in the list, and
  // `Math.max` turns that into 0, the first unit. A last video in the third unit gives 2. The jump
  // button calls its function with `?.`, since the lookup may find nothing under the id.
  return (
    <Screen header={{ title: '同步视频', isCenter: true }} backdrop={<View style={[StyleSheet.absoluteFill, SKY]} />}>
      {!isMember && <MemberBanner />}
      <LoadState request={list} empty="暂无同步视频" isEmpty={({ units }) => units.length === 0}>
        {({ units, lastWatch }) => (
          <>
            <TabSectionList
              id={LIST_ID}
              scrollIndex={Math.max(
                units.findIndex(({ unitid }) => unitid === lastWatch?.unitid),
                0,
              )}
              titleList={units.map(({ unitname }) => unitname)}
              Titlebar={UnitBar}
              titleWidth={scaleSize(180)}
              verticlePadding={LEFT_SPACE}
              barColor="transparent"
            >
              {units.map((unit, index) => (
                <UnitSection key={unit.unitid} unit={unit} index={index} lastWatch={lastWatch} />
              ))}
            </TabSectionList>
            {lastWatch && (
              <Pressable
                role="button"
                aria-label="上次看到"
                onPress={() => TabVideoScrollFunc[LIST_ID]?.()}
                style={s.jump}
              >
                <Image source={pin} style={s.pin} />
                <Text style={s.jumpText}>{'上次\n看到'}</Text>
              </Pressable>
            )}
          </>
        )}
      </LoadState>
    </Screen>
  )
}

/**
 * Labels the tabs by position, as in 第一单元, and uses the unit names merely for their number. The
 * labels and the height come after both spreads, so they win over equal keys from the list or the
 * theme. Defined at module level, the component keeps its identity between renders and the bar is
 * not remounted.
 */
function UnitBar(props: TitleBarProps) {
  const theme = themeList[useAppSelector(selectThemeType)]
  return (
    <ScrollTitleBarNew
      {...props}
      {...theme.styleTabBar}
      unitNameList={props.titleList.map((_, index) => `第${numeralOf(index)}单元`)}
      barHeight={scaleSize(hd(105, 116))}
    />
  )
}

const SKY = gradient('#CDEBFF, #EAF5FF 40%')

/**
 * The radius of 42 is half the height of 84, which makes the left end of the jump button a half
 * circle while the right end sits flat against the screen edge.
 */
const s = sheet({
  jump: {
    position: 'absolute',
    right: 0,
    bottom: 120,
    flexDirection: 'row',
    alignItems: 'center',
    height: 84,
    paddingHorizontal: 16,
    borderTopLeftRadius: 42,
    borderBottomLeftRadius: 42,
    backgroundColor: colors.reward,
    boxShadow: '0 2px 8px #00000033',
  },
  pin: { width: 44, height: 44 },
  jumpText: { fontSize: 24, lineHeight: 30, fontWeight: 'bold', color: '#6F4015' },
})
