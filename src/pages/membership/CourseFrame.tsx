import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import cap from '@lobehub/fluent-emoji-3d/assets/1f393.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { payColors } from './payColors'

type FrameProps = { headline?: string; footer?: ReactNode; children: ReactNode }

/** What the course pay pages share: a white top bar, the header picture, and cards that begin on it. */
export const CourseFrame = ({ headline, footer, children }: FrameProps) => (
  <Screen header={{}}>
    <ScrollView style={s.page} contentContainerStyle={s.content}>
      <View style={[s.picture, gradient('120deg, #1479E8, #4CC3FF')]}>
        {headline === undefined ? <Image source={books} style={s.books} /> : <Text style={s.headline}>{headline}</Text>}
        <Mascot mood={headline === undefined ? 'glad' : 'cheering'} size={hd(150, 280)} />
      </View>
      <View style={s.cards}>{children}</View>
    </ScrollView>
    {footer}
  </Screen>
)

export const CourseCard = ({ children }: { children: ReactNode }) => <View style={s.card}>{children}</View>

export const CourseTitle = ({ text }: { text: string }) => (
  <View style={s.titleRow}>
    <Image source={cap} style={s.cap} />
    <Text role="heading" style={s.title}>
      {text}
    </Text>
  </View>
)

/** The course that is being paid. `price` is in yuan; a formal course has no dates. */
export const AmountDueCard = ({ name, dates, price }: { name: string; dates: string; price: number }) => (
  <CourseCard>
    <CourseTitle text={name} />
    {dates !== '' && <Text style={s.dates}>{dates}</Text>}
    <Text style={s.due}>
      应付金额：<Text style={s.price}>{price}元</Text>
    </Text>
  </CourseCard>
)

const s = sheet({
  page: { backgroundColor: colors.page },
  content: { paddingBottom: 48 },
  picture: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: hd(20, 48),
    paddingBottom: 92,
    paddingHorizontal: SIDE_SPACE + 32,
  },
  books: { width: hd(120, 220), height: hd(120, 220) },
  headline: { fontSize: hd(60, 88), fontWeight: 'bold', color: colors.white },
  cards: { gap: hd(24, 40), marginTop: -80, paddingHorizontal: SIDE_SPACE },
  card: { gap: 20, padding: hd(32, 56), borderRadius: 36, backgroundColor: colors.card },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  cap: { width: hd(48, 64), height: hd(48, 64) },
  title: { flex: 1, fontSize: hd(34, 44), fontWeight: 'bold', color: colors.text },
  dates: { fontSize: 28, color: colors.textSecondary },
  due: { fontSize: hd(28, 34), color: colors.text, textAlign: 'right' },
  price: { fontSize: hd(44, 56), fontWeight: 'bold', color: payColors.price },
})
