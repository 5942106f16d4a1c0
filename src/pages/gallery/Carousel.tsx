/*
 * Shows the looping carousel in four setups: three banners with a timed change, two banners with
 * another dot colour, narrower course cards, and a single banner without dots. The banners and
 * cards come from two constant lists. A press on any of them stores its title in one shared state,
 * which the note under the first carousel prints; only that first carousel also reports its page
 * to the note.
 */
import cube from '@lobehub/fluent-emoji-3d/assets/1f3b2.webp'
import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import ruler from '@lobehub/fluent-emoji-3d/assets/1f4d0.webp'
import abacus from '@lobehub/fluent-emoji-3d/assets/1f9ee.webp'
import fractionPizza from '@lobehub/fluent-emoji-3d/assets/1f355.webp'
import rocket from '@lobehub/fluent-emoji-3d/assets/1f680.webp'
import clock from '@lobehub/fluent-emoji-3d/assets/23f0.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { LoopCarousel } from '@/components/ui/paging/LoopCarousel'
import { colors } from '@/core/style/colors'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { hd, LEFT_SPACE, RIGHT_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/**
 * The width left between the page's side spaces, worked out once when the module loads. It serves
 * as both the banner's width and the carousel's page width, which have to agree.
 */
const WIDTH = DEVICE_WIDTH - LEFT_SPACE - RIGHT_SPACE

/**
 * A title is the React key as well as the text shown after a press, so titles must differ within a
 * list. `color` fills the banner and `ink` colours both of its texts. The order counts too: the
 * second carousel takes the first two entries and the last one takes what follows them.
 */
const banners = [
  { title: '口算小火箭', text: '每天五分钟，越算越快', picture: rocket, color: colors.primaryPale, ink: '#0B6FAE' },
  { title: '分数披萨店', text: '切一切，分数就懂了', picture: fractionPizza, color: colors.peachPale, ink: '#B2541A' },
  { title: '单元挑战赛', text: '集满三颗星，奖杯带回家', picture: trophy, color: colors.butterPale, ink: '#946800' },
]

/**
 * These have no `ink`, as the cards take their text colours from the sheet.
 */
const courses = [
  { title: '图形王国', text: '共8次课', picture: ruler, color: '#E5F6E9' },
  { title: '珠算启蒙', text: '共12次课', picture: abacus, color: colors.lilacPale },
  { title: '时间管理员', text: '共6次课', picture: clock, color: '#FFE9EC' },
  { title: '立体迷宫', text: '共10次课', picture: cube, color: colors.primaryPale },
]

/**
 * Narrower than the scroll view, which stays `WIDTH` wide. A page is this plus `scaleSize(16)`, so
 * some room is left beside it for part of a neighbouring card.
 */
const CARD = WIDTH - scaleSize(56)

export function Carousel() {
  // Undefined until the first carousel reports a page; the note prints '…' for that time.
  const [rested, setRested] = useState<number>()
  // While this is empty, the `&&` in the note yields an empty string. That is fine inside a
  // `Text`, whereas React Native rejects a bare string directly in a `View`.
  const [opened, setOpened] = useState('')
  // Shared by the first two carousels; the card carousel sets its own sizes, with a wider active
  // dot.
  const dots = { indicatorWidth: scaleSize(10), indicatorHeight: scaleSize(10), indicatorMargin: scaleSize(4) }

  // A plain function rather than a component, so the carousel's direct children are the keyed
  // pressables themselves. The height keeps a ratio of 690 to 236: a width of 345 gives 118.
  const banner = ({ title, text, picture, color, ink }: (typeof banners)[number]) => (
    <Pressable
      key={title}
      role="button"
      onPress={() => setOpened(title)}
      style={({ pressed }) => [
        s.banner,
        { width: WIDTH, height: (WIDTH * 236) / 690, backgroundColor: color },
        pressed && s.pressed,
      ]}
    >
      <View style={s.words}>
        <Text style={[s.title, { color: ink }]}>{title}</Text>
        <Text style={[s.text, { color: ink }]}>{text}</Text>
      </View>
      <Image source={picture} style={s.picture} />
    </Pressable>
  )

  return (
    <View style={[s.section, { paddingLeft: LEFT_SPACE }]}>
      <View role="group" aria-label="自动轮播">
        <LoopCarousel
          pageWidth={WIDTH}
          autoScrolling
          interval={3000}
          scrollStyle={s.round}
          indicatorPosition={scaleSize(hd(206, 390))}
          onActiveChange={setRested}
          {...dots}
        >
          {banners.map(banner)}
        </LoopCarousel>
      </View>
      <Text style={s.note}>
        滑到第{rested ?? '…'}页{opened && `，打开了“${opened}”`}
      </Text>

      <View role="group" aria-label="手动循环">
        <LoopCarousel
          pageWidth={WIDTH}
          autoScrolling
          scrollStyle={s.round}
          indicatorPosition={scaleSize(hd(206, 390))}
          indicatorActiveColor="#3D396A"
          {...dots}
        >
          {banners.slice(0, 2).map(banner)}
        </LoopCarousel>
      </View>

      <View role="group" aria-label="课程卡片" style={s.courses}>
        <LoopCarousel
          pageWidth={CARD + scaleSize(16)}
          needPartScroll
          scrollStyle={{ width: WIDTH }}
          indicatorPosition={scaleSize(132)}
          indicatorWidth={scaleSize(8)}
          activeIndicatorWidth={scaleSize(24)}
          indicatorHeight={scaleSize(4)}
          indicatorMargin={scaleSize(4)}
          indicatorInactiveColor="#EBEBEB"
          indicatorActiveColor={colors.primary}
        >
          {courses.map(({ title, text, picture, color }) => (
            <Pressable
              key={title}
              role="button"
              onPress={() => setOpened(title)}
              style={[s.card, { width: CARD, backgroundColor: color }]}
            >
              <Image source={picture} style={s.cover} />
              <Text style={s.course}>{title}</Text>
              <Text style={s.lessons}>{text}</Text>
            </Pressable>
          ))}
        </LoopCarousel>
      </View>

      <View role="group" aria-label="单张">
        <LoopCarousel pageWidth={WIDTH} autoScrolling interval={3000} notDot scrollStyle={s.round}>
          {banners.slice(2).map(banner)}
        </LoopCarousel>
      </View>
    </View>
  )
}

/**
 * In a card, `flex: 1` on `course` takes the row's spare width and so pushes `lessons` to the
 * right end.
 */
const s = sheet({
  section: { gap: 32 },
  round: { borderRadius: 32 },
  banner: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 48 },
  pressed: { opacity: 0.8 },
  words: { gap: 12 },
  title: { fontSize: hd(40, 56), fontWeight: '700' },
  text: { fontSize: hd(24, 32) },
  picture: { width: hd(160, 280), height: hd(160, 280) },
  note: { fontSize: 24, color: colors.textSecondary },
  courses: { paddingBottom: 32 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    height: 116,
    marginLeft: 32,
    paddingHorizontal: 24,
    borderRadius: 20,
  },
  cover: { width: 84, height: 84 },
  course: { flex: 1, fontSize: 30, fontWeight: '600', color: colors.text },
  lessons: { fontSize: 24, color: colors.textSecondary },
})
