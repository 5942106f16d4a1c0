import { StyleSheet, View } from 'react-native'
import { ServerImage } from '@/components/ui/ServerImage'
import { selectAvatarCacheUrl, selectUserInfo, selectWornFrame, useAppSelector } from '@/core/store'
import { scaleSize } from '@/core/style/scaling'
import standardFrame from '@/pages/assets/avatar-border-putong.svg'
import standardAvatar from '@/pages/assets/device-login/avatar-0803.webp'

type Props = {
  /** The picture's, in design units; the frame is half as large again. */
  size: number
  /** The address of a frame to try on in place of the worn one; empty for no frame. */
  frame?: string
}

/** The user's picture in the frame that it wears. */
export function Avatar({ size, frame }: Props) {
  const { user_avatar, wx_avatar } = useAppSelector(selectUserInfo)
  const justChosen = useAppSelector(selectAvatarCacheUrl)
  const worn = useAppSelector(selectWornFrame)

  const picture = (user_avatar || wx_avatar) && (justChosen || user_avatar || wx_avatar)
  const [side, width, height] = [size, size * 1.47, size * 1.44].map(scaleSize)
  return (
    <View style={[s.box, { width, height }]}>
      <ServerImage
        source={picture || standardAvatar}
        placeholder={standardAvatar}
        style={{ width: side, height: side, borderRadius: scaleSize(size / 4) }}
      />
      {frame !== '' && (
        <ServerImage source={frame ?? worn ?? standardFrame} contentFit="fill" style={StyleSheet.absoluteFill} />
      )}
    </View>
  )
}

const s = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } })
