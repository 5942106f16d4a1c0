/*
 * Extends the shared header bar with a pressable unit label that calls `onSwitch`. An undefined
 * label leaves the right end empty, while an empty string keeps the button and shows "选择单元"
 * instead. The other props are passed on and can override `isTheme` and `textStyle`, but not
 * `right`, which is set after the spread.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down'
import { Pressable, Text } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { HeaderBar, type HeaderBarProps } from '@/components/ui/layout/HeaderBar'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/**
 * With an empty label the accessibility text would end in a space, so it is trimmed to "切换单元".
 */
type Props = HeaderBarProps & {
  /** Text before the label. */
  prefix?: string
  /** Undefined while there are no units to choose from. */
  label: string | undefined
  /**
   * Colours the label and the chevron alike; the prefix keeps its own grey.
   */
  labelColor?: string
  onSwitch: () => void
}

/** The header bar with the unit's label at its right end, which opens a chooser. */
export const UnitSwitchHeader = ({ prefix, label, labelColor = colors.text, onSwitch, ...header }: Props) => (
  <HeaderBar
    isTheme
    textStyle={!header.isCenter && s.title}
    {...header}
    right={
      label !== undefined && (
        <Pressable role="button" aria-label={`切换单元 ${label}`.trim()} onPress={() => onSwitch()} style={s.switch}>
          {prefix !== undefined && <Text style={s.prefix}>{prefix}</Text>}
          <Text numberOfLines={1} style={[s.label, { color: labelColor }]}>
            {label || '选择单元'}
          </Text>
          <LineIcon of={ChevronDown} size={32} strokeWidth={3} color={labelColor} />
        </Pressable>
      )
    }
  />
)

/**
 * The title's right margin is applied only when the bar is not centred, and a `textStyle` from the
 * caller replaces it. The label is limited to 180 units and one line, so a long one is cut off
 * rather than widening the button.
 */
const s = sheet({
  title: { marginRight: 110 },
  switch: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 4,
    minWidth: 200,
    height: 100,
  },
  prefix: { fontSize: 26, color: '#4e4e4e' },
  label: { maxWidth: 180, fontSize: 28, fontWeight: 'bold' },
})
