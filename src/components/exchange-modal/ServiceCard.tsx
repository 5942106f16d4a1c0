/*
 * Wraps its children in a dialog with a round close button below it and, when there is a `tip`, a
 * bubble laid over that. The tip's text and lifetime belong to the caller, and this component
 * keeps no state.
 */
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { CloseButton } from '@/components/ui/controls/CloseButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/**
 * Leaving `tip` undefined removes the bubble; an empty string would still draw it, without words.
 */
type Props = { show: boolean; title: string; tip?: string; onClose: () => void; children: ReactNode }

/** The frame of the dialogs that lead to the customer service. Only its button closes it. */
export const ServiceCard = ({ show, title, tip, onClose, children }: Props) => (
  <DialogCard
    isVisible={show}
    title={title}
    style={s.card}
    footer={
      <>
        <CloseButton size={52} color={colors.white} onPress={onClose} style={s.close} />
        {tip !== undefined && (
          <View role="alert" style={s.tip}>
            <Text style={s.tipText}>{tip}</Text>
          </View>
        )}
      </>
    }
  >
    {children}
  </DialogCard>
)

/**
 * The bubble is positioned absolutely, so it doesn't move the close button when it comes and goes,
 * and it ignores touches, so what lies beneath can still be pressed. `close` is a circle because
 * its radius of 48 is half of its side of 96.
 */
const s = sheet({
  card: { gap: 24, width: 686, padding: 32, paddingTop: 44 },
  close: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 96,
    height: 96,
    marginTop: 48,
    borderWidth: 4,
    borderRadius: 48,
    borderColor: colors.white,
  },
  tip: {
    position: 'absolute',
    top: '40%',
    paddingHorizontal: 36,
    paddingVertical: 20,
    borderRadius: 48,
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
    pointerEvents: 'none',
  },
  tipText: { fontSize: 28, color: colors.white },
})
