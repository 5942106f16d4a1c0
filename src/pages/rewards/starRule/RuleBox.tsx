/*
 * Supplies the building blocks of the rules page: titled boxes that look chained together, centred
 * headings, numbered lines and paragraphs. A box takes the others as children and draws its title
 * plate over its own top edge. The chain depends on the number of boxes that follow, which sets
 * both the stacking and whether links are drawn.
 */
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { fills } from '@/components/rewards/looks'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

type Props = {
  title: string
  /**
   * An imported image, which React Native's bundler represents as a number.
   */
  decoration: number
  /** How many boxes follow. Each lies above the next, and hangs into it by two links. */
  following: number
  children: ReactNode
}

/**
 * With following at 3 the box gets zIndex 3 and the next one 2, so the links are not covered by
 * the box they hang into. At 0 there is nothing to link to and none are drawn.
 */
export const RuleBox = ({ title, decoration, following, children }: Props) => (
  <View style={[s.box, { zIndex: following }]}>
    <View style={[s.plate, fills.orange]}>
      <Text role="heading" style={s.title}>
        {title}
      </Text>
      <Image source={decoration} style={s.decoration} />
    </View>
    {children}
    {following > 0 && (
      <>
        <View style={[s.link, s.left]} />
        <View style={[s.link, s.right]} />
      </>
    )}
  </View>
)

export const CentredHeading = ({ text }: { text: string }) => (
  <View style={[s.heading, s.centred]}>
    <View style={[s.bar, gradient('90deg, rgba(255, 148, 70, 0), #FF9446')]} />
    <Text style={s.headingText}>{text}</Text>
    <View style={[s.bar, gradient('90deg, #FF9446, rgba(255, 148, 70, 0)')]} />
  </View>
)

/**
 * The children land in a View, so plain strings must be wrapped in Paragraph.
 */
export const NumberedLine = ({ number, children }: { number: number; children: ReactNode }) => (
  <View style={s.heading}>
    <View style={s.badge}>
      <Text style={s.number}>{number}</Text>
    </View>
    <View style={s.line}>{children}</View>
  </View>
)

export const Paragraph = ({ isBold, children }: { isBold?: boolean; children: ReactNode }) => (
  <Text style={isBold ? s.headingText : s.paragraph}>{children}</Text>
)

/**
 * The numbers depend on each other. A link is 120 high and ends 92 below its box; the next box
 * starts 64 lower, so 28 lies in each. The plate's margin of -68 against a padding of 36 lifts it
 * 32 above the edge.
 */
const s = sheet({
  box: { gap: 12, marginTop: 64, padding: 36, paddingBottom: 52, borderRadius: 40, backgroundColor: colors.card },
  plate: { alignSelf: 'center', marginTop: -68, paddingHorizontal: 56, paddingVertical: 12, borderRadius: 24 },
  title: { fontSize: 34, fontWeight: 'bold', color: colors.white },
  decoration: { position: 'absolute', top: -24, right: -44, width: 84, height: 84 },
  link: { position: 'absolute', bottom: -92, width: 18, height: 120, borderRadius: 9, backgroundColor: colors.reward },
  left: { left: 56 },
  right: { right: 56 },
  heading: { flexDirection: 'row', gap: 16, marginTop: 20 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  bar: { width: 60, height: 6, borderRadius: 3 },
  headingText: { fontSize: 30, lineHeight: 44, fontWeight: 'bold', color: colors.text },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    marginTop: 2,
    borderRadius: 20,
    backgroundColor: '#FF9446',
  },
  number: { fontSize: 24, fontWeight: 'bold', color: colors.white },
  line: { flex: 1 },
  paragraph: { fontSize: 28, lineHeight: 44, color: colors.textSecondary },
})
