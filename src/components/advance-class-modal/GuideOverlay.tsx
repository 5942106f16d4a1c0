import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

type Props = { show: boolean; skip: () => void; children: ReactNode }

/** One step of the trial-course guide: a dimmed full-screen layer with a skip button. Children position themselves. */
export const GuideOverlay = ({ show, skip, children }: Props) => (
  <ModalFrame isVisible={show} onBackdropPress={() => skip()}>
    <View style={StyleSheet.absoluteFill}>
      {children}
      <Pressable
        role="button"
        hitSlop={scaleSize(28)}
        onPress={() => skip()}
        style={({ pressed }) => [s.skip, pressed && s.pressed]}
      >
        <Text style={s.skipText}>跳过</Text>
      </Pressable>
    </View>
  </ModalFrame>
)

const s = sheet({
  // It may lie on the highlighted control, so it has a dark ground of its own.
  skip: {
    position: 'absolute',
    top: 182,
    right: 38,
    width: 88,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 26,
    borderColor: 'rgba(255, 255, 255, 0.1)',
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  pressed: { opacity: 0.7 },
  skipText: { fontSize: 24, lineHeight: 30, color: 'rgba(255, 255, 255, 0.8)' },
})
