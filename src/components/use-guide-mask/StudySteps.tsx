/*
 * Draws a fixed card of study steps: two labelled pairs of tiles, one for after school and one for
 * the time before exams. The card takes no props and holds no state; its texts, colours and
 * pictures are written into the markup and passed to two small presentational components. The
 * dashed line comes first in the markup, so labels and tiles are painted over it.
 */
import target from '@lobehub/fluent-emoji-3d/assets/1f3af.webp'
import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import television from '@lobehub/fluent-emoji-3d/assets/1f4fa.webp'
import brain from '@lobehub/fluent-emoji-3d/assets/1f9e0.webp'
import bag from '@lobehub/fluent-emoji-3d/assets/1f392.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import dashline from './assets/dashline.svg'

/**
 * `color` must be a hex colour of six digits, because `Step` appends two alpha digits to it.
 */
type StepProps = { name: string; number: string; text: string; color: string; picture: number }

/**
 * The tint is the step's own colour with alpha `26`: `#6A73FB` becomes `#6A73FB26`, which is 38 of
 * 255 or about 15% opaque. It needs a view of its own, since `tile` already has the card colour as
 * its ground and that colour shows through the tint.
 */
const Step = ({ name, number, text, color, picture }: StepProps) => (
  <View style={s.step}>
    <View style={s.tile}>
      <View style={[s.tint, { backgroundColor: `${color}26` }]}>
        <Image source={picture} style={s.picture} />
      </View>
    </View>
    <View style={s.nameLine}>
      <Text style={[s.name, { color }]}>{name}</Text>
      <Text style={[s.number, { color }]}>{number}</Text>
    </View>
    <Text style={s.text}>{text}</Text>
  </View>
)

/**
 * The label is painted in the card's colour over the dashed line, so its 200 by 48 box interrupts
 * the line. `atRight` moves the whole box to the right edge.
 */
const SectionLabel = ({ icon, text, atRight }: { icon: number; text: string; atRight?: boolean }) => (
  <View style={[s.label, atRight && s.atRight]}>
    <Image source={icon} style={s.labelIcon} />
    <Text style={s.labelText}>{text}</Text>
  </View>
)

/** The card with the four study steps. */
export const StudySteps = () => (
  <View style={s.card}>
    <Image source={dashline} contentFit="fill" style={s.path} />
    <SectionLabel icon={bag} text="每天放学" />
    <View style={s.pair}>
      <Step name="同步视频" number="01" text="趣味视频轻松学" color="#6A73FB" picture={television} />
      <Step name="课后检测" number="02" text="基础知识点天天练" color="#00A2FF" picture={memo} />
    </View>
    <SectionLabel icon={target} text="临近考试" atRight />
    <View style={s.pair}>
      <Step name="思维进阶" number="03" text="重点难点专项练" color="#F05C5C" picture={brain} />
      <Step name="单元模拟考" number="04" text="AI智能组卷轻松测" color="#42CC7F" picture={trophy} />
    </View>
    <Text style={s.footer}>每完成一次练习可获得相应的星光奖励，星光可用于兑换各种奖品。</Text>
  </View>
)

/**
 * The padding leaves 654 - 2 × 82 = 490 for a pair. Two steps of 208 leave a gap of 74, and steps
 * wider than 245 would no longer fit side by side. The dashed line ignores the padding: 44 + 566 =
 * 610 leaves 44 on the right as well, so it is centred. Its top and height are fixed too, so they
 * must be adjusted by hand when the heights of the labels or tiles change.
 */
const s = sheet({
  card: { width: 654, paddingVertical: 40, paddingHorizontal: 82, borderRadius: 64, backgroundColor: colors.card },
  path: { position: 'absolute', top: 180, left: 44, width: 566, height: 362 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 8, width: 200, height: 48, backgroundColor: colors.card },
  atRight: { alignSelf: 'flex-end' },
  labelIcon: { width: 36, height: 36 },
  labelText: { fontSize: 32, fontWeight: 'bold', color: '#3D396A' },
  pair: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 16, marginBottom: 36 },
  step: { width: 208 },
  tile: { height: 160, overflow: 'hidden', borderRadius: 32, backgroundColor: colors.card },
  tint: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 116, height: 116 },
  nameLine: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', marginTop: 12 },
  name: { fontSize: 32, lineHeight: 46, fontWeight: 'bold' },
  number: { fontSize: 22, fontWeight: 'bold' },
  text: { fontSize: 24, lineHeight: 36, fontWeight: 'bold', color: colors.textSecondary },
  footer: {
    paddingTop: 24,
    paddingHorizontal: 16,
    borderTopWidth: 2,
    borderColor: colors.greyPale,
    fontSize: 24,
    lineHeight: 36,
    color: colors.textSecondary,
    textAlign: 'center',
  },
})
