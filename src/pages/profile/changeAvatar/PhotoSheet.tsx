/*
 * Offers the two sources for a new photo, camera and album, and a cancel button in a sheet at the
 * bottom of the screen. It only reports the press, and the owner decides when to hide it through
 * isShown.
 */
import { View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import type { PhotoSource } from '@/platform/photoPicker'

type Props = { isShown: boolean; onChoose: (source: PhotoSource) => void; onCancel: () => void }

/**
 * Choosing a source doesn't hide the sheet. The owner can therefore keep it open while it asks for
 * permission.
 */
export function PhotoSheet({ isShown, onChoose, onCancel }: Props) {
  const { bottom } = useScreenInsets()
  return (
    <ModalFrame isVisible={isShown} animateIn="fideTop" animateOut="fideTop" onFail={onCancel} style={s.frame}>
      <View style={s.sheet}>
        <PillButton text="拍照" kind="pale" onPress={() => onChoose('camera')} />
        <PillButton text="从相册选择" kind="pale" onPress={() => onChoose('album')} />
        <PillButton
          text="取消"
          kind="outlined"
          color={colors.textSecondary}
          onPress={onCancel}
          style={{ marginBottom: bottom }}
        />
      </View>
    </ModalFrame>
  )
}

/**
 * flex-end puts the sheet at the bottom edge. The bottom inset is a margin under the last button,
 * so the sheet's background still fills that area.
 */
const s = sheet({
  frame: { justifyContent: 'flex-end' },
  sheet: {
    gap: 24,
    width: '100%',
    paddingVertical: 48,
    paddingHorizontal: hd(48, 360),
    borderTopLeftRadius: 48,
    borderTopRightRadius: 48,
    backgroundColor: colors.card,
  },
})
