/*
 * Supplies the frames that the home sections sit in, built as layers. `Section` gives the gap,
 * `Shadow` the shadow, `CardSection` puts the second inside the first, and `TitledSection` adds a
 * card with a title row inside that. A section picks the layer it needs and fills in its content.
 */
import { Image } from 'expo-image'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { ShadowBox } from '@/components/ui/layout/ShadowBox'
import type { TabKey } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import type { ExposureTracker } from '../exposure'
import { SECTION_GAP } from '../rules'

export type SectionProps = {
  /** Switches the root tab; `desc` names what is to open there. */
  setKey: (key: TabKey, desc: string) => void
  /**
   * Sections hand it on to their rows and grids, which report layouts to it under the section's
   * code.
   */
  exposure: ExposureTracker
}

type Box = { children: ReactNode; shadowStyle?: StyleProp<ViewStyle> }

/** Adds the gap above a section. A section without data renders none, and so takes no room. */
export const Section = ({ children }: { children: ReactNode }) => (
  <View style={{ marginTop: SECTION_GAP }}>{children}</View>
)

/**
 * The sizes are scaled by hand because they are passed as props and do not go through `sheet`.
 */
export const Shadow = ({ children, shadowStyle }: Box) => (
  <ShadowBox
    shadowColor="rgba(131, 189, 222, 1)"
    shadowOffset={{ width: 0, height: scaleSize(18) }}
    shadowOpacity={0.1}
    shadowRadius={scaleSize(40)}
    radius={scaleSize(40)}
    shadowStyle={shadowStyle}
  >
    {children}
  </ShadowBox>
)

/**
 * The gap lies outside the shadow box, so it is not part of the shadowed area.
 */
export const CardSection = (props: Box) => (
  <Section>
    <Shadow {...props} />
  </Section>
)

type TitledProps = {
  /**
   * An imported image, which React Native's bundler represents as a number.
   */
  icon: number
  title: string
  isHot?: boolean
  /**
   * Without a handler there is no "查看更多" button.
   */
  onMore?: () => void
  /**
   * Independent of `onMore`: when both are given, the note stands before the button. Only
   * undefined leaves it out.
   */
  note?: string
  /**
   * Applied after `s.card`, so it can override the card's padding or colour.
   */
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A white card with a title row, and "查看更多" or a note at the row's right. */
export const TitledSection = ({ icon, title, isHot, onMore, note, style, children }: TitledProps) => (
  <CardSection>
    <View style={[s.card, style]}>
      <View style={s.titleRow}>
        <Image source={icon} style={s.icon} />
        <Text role="heading" style={[s.title, isHot && s.hot]}>
          {title}
        </Text>
        {note !== undefined && <Text style={s.more}>{note}</Text>}
        {onMore && (
          <Pressable
            role="button"
            aria-label={`${title}，查看更多`}
            hitSlop={scaleSize(20)}
            onPress={onMore}
            style={s.moreButton}
          >
            <Text style={s.more}>查看更多</Text>
            <LineIcon of={ChevronRight} size={28} color={colors.textSecondary} />
          </Pressable>
        )}
      </View>
      {children}
    </View>
  </CardSection>
)

/**
 * `title` takes the free width, which moves the note or button to the right edge. `overflow:
 * 'hidden'` clips the content to the rounded corners; the shadow survives this because it is drawn
 * by the box outside.
 */
const s = sheet({
  card: { paddingTop: 28, paddingBottom: 32, borderRadius: 32, overflow: 'hidden', backgroundColor: colors.card },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 16, paddingHorizontal: 32 },
  icon: { width: 44, height: 44 },
  title: { flex: 1, fontSize: 32, lineHeight: 48, fontWeight: 'bold', color: colors.text },
  hot: { color: colors.attention },
  moreButton: { flexDirection: 'row', alignItems: 'center' },
  more: { fontSize: 24, color: colors.textSecondary },
})
