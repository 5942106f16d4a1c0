import bulb from '@lobehub/fluent-emoji-3d/assets/1f4a1.webp'
import ruler from '@lobehub/fluent-emoji-3d/assets/1f4d0.webp'
import { Image } from 'expo-image'
import { StyleSheet, Text, View } from 'react-native'
import Svg, { Defs, Path, Pattern, Rect } from 'react-native-svg'
import { TextTag } from '@/components/ui/controls/TextTag'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import type { Lesson } from '../catalogue'
import { courseColors } from '../courseColors'
import { tagColor } from '../lessonRules'
import { headlineLayout, learningGainsOf } from './rules'
import { TopicInfoCard, violetFill } from './TopicInfoCard'

type Props = { lesson: Lesson; groupSize: number; lessons: Lesson[] }

/** Presents the current lesson's topic, and what the whole pack teaches. */
export function TopicIntro({ lesson, groupSize, lessons }: Props) {
  const gains = learningGainsOf(lessons)
  const tags = [
    { text: lesson.module_name, color: '#149A4B' },
    { text: `共${groupSize}节`, color: '#E8590C' },
    ...lesson.tags.map((tag) => ({ text: tag.name, color: tagColor(tag) })),
  ]
  return (
    <View style={[s.page, gradient('#D9D9FF, #F1F1FF 60%, #FFFFFF')]}>
      <Grid />
      <Headline name={lesson.course_name} />
      <TopicInfoCard title="专题简介" style={s.card}>
        <View style={s.tags}>
          {tags.map(({ text, color }, at) => (
            <TextTag
              key={at}
              text={text}
              color={color}
              borderColor="transparent"
              backgroundColor={`${color}1A`}
              testStyle={s.tagText}
            />
          ))}
        </View>
        <Text style={s.text}>{lesson.course_desc}</Text>
      </TopicInfoCard>
      {gains.length > 0 && (
        <TopicInfoCard title="学习收获" style={s.card}>
          {gains.map(({ title, content }, at) => (
            <View key={title} style={[s.gain, at > 0 && s.divided]}>
              <View style={[s.gainPill, violetFill]}>
                <Text style={s.gainTitle}>{title}</Text>
              </View>
              <Text style={s.text}>{content}</Text>
            </View>
          ))}
        </TopicInfoCard>
      )}
    </View>
  )
}

function Headline({ name }: { name: string }) {
  const { fontSize, letterSpacing, top } = headlineLayout(name)
  const spacing = scaleSize(letterSpacing)
  // The padding balances the spacing that follows the last character.
  const sizes = { top: scaleSize(top), fontSize: scaleSize(fontSize), letterSpacing: spacing, paddingLeft: spacing }
  return (
    <View style={s.headline}>
      <Image source={ruler} style={[s.object, s.ruler]} />
      <Image source={bulb} style={[s.object, s.bulb]} />
      <Text style={s.brand}>Tavrin培优课</Text>
      <Text style={[s.name, sizes]}>{name}</Text>
      <View style={[s.ribbon, gradient('90deg, #FFE98A, #FFC400')]}>
        <Text style={s.slogan}>轻松掌握奥数思维</Text>
      </View>
    </View>
  )
}

const CELL = scaleSize(50)

const Grid = () => (
  <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
    <Defs>
      <Pattern id="topicGrid" width={CELL} height={CELL} patternUnits="userSpaceOnUse">
        <Path d={`M0 ${CELL}V0H${CELL}`} fill="none" stroke={colors.white} strokeOpacity={0.6} strokeWidth={2} />
      </Pattern>
    </Defs>
    <Rect width="100%" height="100%" fill="url(#topicGrid)" />
  </Svg>
)

const s = sheet({
  page: { flexGrow: 1, paddingBottom: 360 },
  headline: { alignItems: 'center', justifyContent: 'space-between', height: 400, paddingTop: 64 },
  brand: { fontSize: 30, fontWeight: 'bold', letterSpacing: 6, color: courseColors.deepViolet },
  name: { position: 'absolute', left: 0, right: 0, fontWeight: 'bold', color: '#000000', textAlign: 'center' },
  object: { position: 'absolute', top: hd(36, 120), width: hd(96, 180), height: hd(96, 180) },
  ruler: { left: hd(56, 180), transform: [{ rotate: '-12deg' }] },
  bulb: { right: hd(56, 180), transform: [{ rotate: '16deg' }] },
  ribbon: {
    justifyContent: 'center',
    height: 64,
    paddingHorizontal: 48,
    borderRadius: 12,
    transform: [{ skewX: '-10deg' }],
  },
  slogan: { fontSize: 32, fontWeight: 'bold', letterSpacing: 4, color: colors.brown },
  card: { marginTop: 88 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 32, rowGap: 12 },
  tagText: { fontSize: 24, fontWeight: 'bold' },
  text: { fontSize: 28, lineHeight: 44, color: colors.text },
  gain: { alignItems: 'flex-start', gap: 12 },
  divided: { paddingTop: 24, borderTopWidth: 2, borderTopColor: colors.lilacPale },
  gainPill: { paddingHorizontal: 20, borderRadius: 22 },
  gainTitle: { fontSize: 26, lineHeight: 44, fontWeight: 'bold', color: colors.white },
})
