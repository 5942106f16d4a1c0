/*
 * Draws a centred page with a row of pictures above a white card, which holds a heading, a text
 * and whatever the caller nests under them. It keeps no state, so the props alone decide what is
 * shown.
 */
import fox from '@lobehub/fluent-emoji-3d/assets/1f98a.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { sheet } from '@/core/style/sheet'

/**
 * A picture is tested against undefined and not for truthiness, so an asset numbered 0 would still
 * be drawn.
 */
type Props = { title: string; text: string; picture?: number; color?: string; children?: ReactNode }

/** A root tab with the fox in it. */
export const TabScene = ({ title, text, picture, color = '#EAF7FF', children }: Props) => (
  <View style={[s.page, { backgroundColor: color }]}>
    <View style={s.pictures}>
      {picture !== undefined && <Image source={picture} style={s.picture} />}
      <Image source={fox} style={s.fox} />
    </View>
    <View style={s.card}>
      <Text role="heading" style={s.title}>
        {title}
      </Text>
      <Text style={s.text}>{text}</Text>
      {children}
    </View>
  </View>
)

/**
 * The negative margin belongs to the picture, so without one the fox stays centred. With one, the
 * fox overlaps it by 24, and the pair is 200 - 24 + 256 = 432 wide.
 */
const s = sheet({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingTop: 120, paddingBottom: 240 },
  pictures: { flexDirection: 'row', alignItems: 'flex-end' },
  picture: { width: 200, height: 200, marginRight: -24 },
  fox: { width: 256, height: 256 },
  card: {
    width: 622,
    marginTop: 40,
    paddingVertical: 48,
    paddingHorizontal: 40,
    borderRadius: 40,
    backgroundColor: '#FFF',
  },
  title: { fontSize: 40, lineHeight: 56, fontWeight: '600', color: '#333', textAlign: 'center' },
  text: { marginTop: 16, fontSize: 28, lineHeight: 40, color: '#666', textAlign: 'center' },
})
