import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { pictureSizeOf } from './rules'

type Props = { show: boolean; popImage?: string; close: () => void; go: () => void }

const ZOOM = hd(1, 1.3)

/** The home's activity pop-up: one picture from the server. */
export function OpenScreenPopModal({ show, popImage, close, go }: Props) {
  const [previous, setPrevious] = useState(() => pictureSizeOf(popImage))
  const size = pictureSizeOf(popImage, previous)
  if (size !== previous) setPrevious(size)

  const press = () => {
    go()
    close()
  }
  return (
    <ModalFrame isVisible={show} backgroundOpacity={0.85} onBackdropPress={close}>
      {!!popImage && (
        <Pressable
          role="button"
          aria-label="查看活动"
          onPress={press}
          style={{ width: scaleSize(size.width * ZOOM), height: scaleSize(size.height * ZOOM) }}
        >
          <ServerImage source={popImage} contentFit="contain" style={StyleSheet.absoluteFill} />
        </Pressable>
      )}
      <Text style={s.hint}>点击空白区域返回</Text>
    </ModalFrame>
  )
}

const s = sheet({
  hint: { position: 'absolute', bottom: 160, fontSize: hd(28, 36), color: colors.white, pointerEvents: 'none' },
})
