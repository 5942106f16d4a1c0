import pine from '@lobehub/fluent-emoji-3d/assets/1f332.webp'
import tree from '@lobehub/fluent-emoji-3d/assets/1f333.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { Mascot } from '@/components/ui/Mascot'
import { hd, SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import clouds from '@/pages/assets/meadow-clouds.svg'
import farHills from '@/pages/assets/meadow-far.svg'
import nearHill from '@/pages/assets/meadow-near.svg'

const HEIGHT = hd(330, 654)
/** The hills with their trees. Where there is no more room, the sky lies behind the list, and has no clouds. */
const LAND = HEIGHT * 0.58

type Props = {
  /** The picture beside the mascot. Without it the meadow is empty, for a screen that already shows the mascot. */
  object?: number
  /** The blank after a long list, in design units. */
  minHeight?: number
}

/**
 * Fills the space below a short list with a landscape; a longer list just ends in a blank.
 * Goes last in a scroll container that has `flexGrow: 1` and SIDE_SPACE padding and reaches the screen's bottom edge.
 */
export function MeadowFooter({ object, minHeight = 0 }: Props) {
  const { bottom } = useScreenInsets()
  const [room, setRoom] = useState(0)
  const hasSky = room >= scaleSize(HEIGHT)
  const hasRoom = hasSky || (object === undefined && room >= scaleSize(LAND))
  return (
    <View
      aria-hidden
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
      style={[s.footer, { minHeight: scaleSize(minHeight) + bottom }]}
    >
      {hasRoom && (
        <View style={s.scene}>
          <Image source={farHills} contentFit="fill" style={StyleSheet.absoluteFill} />
          {hasSky && <Image source={clouds} contentFit="fill" style={StyleSheet.absoluteFill} />}
          <Image source={tree} style={[s.picture, s.tree]} />
          <Image source={pine} style={[s.picture, s.pine]} />
          {object !== undefined && <Mascot size={hd(190, 376)} style={s.mascot} />}
          <Image source={nearHill} contentFit="fill" style={StyleSheet.absoluteFill} />
          {object !== undefined && <Image source={object} style={[s.picture, s.object]} />}
        </View>
      )}
    </View>
  )
}

const s = sheet({
  footer: { zIndex: -1, flexGrow: 1, marginHorizontal: -SIDE_SPACE, pointerEvents: 'none' },
  scene: { position: 'absolute', left: 0, right: 0, bottom: 0, height: HEIGHT },
  picture: { position: 'absolute', aspectRatio: 1 },
  tree: { left: '7%', bottom: '28%', width: '13%' },
  pine: { right: '6%', bottom: '33%', width: '10%' },
  mascot: { position: 'absolute', left: '28%', bottom: '22%' },
  object: { left: '54%', bottom: '20%', width: '16%' },
})
