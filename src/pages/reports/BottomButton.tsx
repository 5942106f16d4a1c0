/*
 * Provides the gradient buttons at the foot of a report. `BottomButton` is only the look;
 * `ButtonRow` wraps each one in a pressable that gives it a size and handles the tap. An empty
 * list of actions draws no row, and so no padding either.
 */
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

/**
 * The second colour is also the plain background beneath the gradient.
 */
type Look = { colors: readonly [top: string, bottom: string]; text: string }

/**
 * `as const` keeps each pair a two-element tuple, as `Look` requires; a plain `string[]` wouldn't
 * fit.
 */
export const buttonColors = {
  violet: ['#B391FB', '#6666FF'],
  lilac: ['#bd9ffd', '#6b7aff'],
  blue: ['#07ecfd', '#29b1ff'],
  red: ['#FF9A7A', '#FE5151'],
  yellow: ['#FAE14C', '#FFB114'],
} as const

/** Fills its parent, which sets its size and takes the press. @public */
export const BottomButton = ({ colors, text, child }: Look & { child?: ReactNode }) => (
  <View style={[s.button, { backgroundColor: colors[1] }, gradient(colors.join(', '))]}>
    {child}
    <Text numberOfLines={1} style={s.text}>
      {text}
    </Text>
  </View>
)

/**
 * A given `style` replaces the default `equal` instead of adding to it, so it must set the height
 * too.
 */
export type Action = Look & { onPress: () => void; style?: StyleProp<ViewStyle> }

/** The buttons at the foot of a report. They share the row equally unless their styles say otherwise. */
export const ButtonRow = ({ actions }: { actions: Action[] }) =>
  actions.length > 0 && (
    <View style={s.row}>
      {actions.map(({ onPress, style = s.equal, ...look }, index) => (
        <Pressable
          key={`${index} ${look.text}`}
          role="button"
          onPress={() => onPress()}
          style={({ pressed }) => [style, pressed && s.pressed]}
        >
          <BottomButton {...look} />
        </Pressable>
      ))}
    </View>
  )

/**
 * `overflow: 'hidden'` clips the button's content to its rounded corners.
 */
const s = sheet({
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 48,
    overflow: 'hidden',
  },
  text: { fontSize: hd(36, 32), fontWeight: 'bold', color: '#FFFFFF' },
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: hd(14, 25),
    marginHorizontal: SIDE_SPACE,
    paddingTop: 20,
    paddingBottom: 40,
  },
  equal: { flex: 1, height: hd(102, 110) },
  pressed: { opacity: 0.7 },
})
