/*
 * Draws the scene behind the outline page: a bulb, the title, books and the mascot in one row on a
 * blue gradient. The row is SCENE_HEIGHT tall, and OutlinePanel takes the same value as its top
 * margin, so a change to it moves both.
 */
import bulb from '@lobehub/fluent-emoji-3d/assets/1f4a1.webp'
import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import { Image } from 'expo-image'
import { StyleSheet, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

/** The height of the scene between the header and the panel, in design units. */
export const SCENE_HEIGHT = hd(200, 400)

export function OutlineBackdrop() {
  const { top } = useScreenInsets()
  // The gradient fills the whole parent, while the top inset, set as padding, moves only the row
  // down.
  return (
    <View style={[StyleSheet.absoluteFill, gradient('#0B84E8, #4DBDFF 40%, #BFE8FF'), { paddingTop: top }]}>
      <View style={s.scene}>
        <Image source={bulb} style={s.object} />
        <Text style={s.title}>考点大纲</Text>
        <Image source={books} style={s.object} />
        <Mascot size={hd(190, 340)} />
      </View>
    </View>
  )
}

const s = sheet({
  scene: {
    flexDirection: 'row',
    alignItems: 'center',
    height: SCENE_HEIGHT,
    marginTop: 110,
    paddingHorizontal: SIDE_SPACE,
  },
  title: { flex: 1, fontSize: hd(64, 112), fontWeight: 'bold', color: colors.white },
  object: { width: hd(88, 160), height: hd(88, 160) },
})
