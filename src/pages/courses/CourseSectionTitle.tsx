/*
 * Draws one title line: a round gradient ornament, a heading with an optional lighter suffix, a
 * completion tag, then the caller's children. Two props decide the tag: `hideTag` removes it, and
 * otherwise `completed` picks its text and colours.
 */
import type { ReactNode } from 'react'
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { courseColors } from './courseColors'

type Props = {
  text: string
  /** A lighter suffix. */
  redixText?: string
  /** Leaves out the completion tag. */
  hideTag?: boolean
  /**
   * Leaving this undefined doesn't hide the tag: it then reads 未完成, just as for false. A title
   * with no notion of completion has to pass `hideTag`.
   */
  completed?: boolean
  style?: StyleProp<ViewStyle>
  /**
   * Applies to the whole heading, but the nested suffix sets its own size, weight and colour, so
   * overriding those here changes the main text alone.
   */
  textStyle?: StyleProp<TextStyle>
  /** At the end of the row. */
  children?: ReactNode
}

export const CourseSectionTitle = ({ text, redixText, hideTag, completed, style, textStyle, children }: Props) => (
  <View style={[s.row, style]}>
    <View style={[s.ornament, gradient('135deg, #B9B9FF, #7070FF')]} />
    <Text role="heading" style={[s.text, textStyle]}>
      {text}
      {redixText !== undefined && <Text style={s.suffix}>{redixText}</Text>}
    </Text>
    {!hideTag && (
      <View style={[s.tag, completed ? gradient('90deg, #2ABF66, #149A4B') : s.openTag]}>
        <Text style={[s.tagText, completed && s.doneText]}>{completed ? '已完成' : '未完成'}</Text>
      </View>
    )}
    {children}
  </View>
)

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  ornament: { width: 20, height: 20, borderRadius: 10 },
  text: { flexShrink: 1, fontSize: 28, fontWeight: 'bold', color: courseColors.ink },
  suffix: { fontSize: 24, fontWeight: 'normal', color: colors.textSecondary },
  tag: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 88,
    height: 30,
    borderRadius: 15,
    borderBottomLeftRadius: 4,
  },
  openTag: { backgroundColor: '#E6E6F5' },
  tagText: { fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: '#5C5C80' },
  doneText: { color: colors.white },
})
