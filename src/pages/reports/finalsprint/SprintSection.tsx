/*
 * Frames a section of the sprint page as a card, with a title, an explanation and a picture above
 * whatever `children` holds. The tint fades to white within 110px, so it colours the head and
 * leaves the content below on white.
 */
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

/**
 * `icon` is a number because React Native refers to a bundled image by its asset id. `tint` is put
 * into the gradient text as it is, so it must be a valid colour.
 */
type Props = { title: string; text: string; icon: number; tint: string; children: ReactNode }

/** A white card whose tinted head introduces it. */
export const SprintSection = ({ title, text, icon, tint, children }: Props) => (
  <View style={[s.card, gradient(`${tint}, #FFFFFF 110px`)]}>
    <View style={s.head}>
      <View style={s.words}>
        <Text role="heading" style={s.title}>
          {title}
        </Text>
        <Text style={s.text}>{text}</Text>
      </View>
      <Image source={icon} style={s.icon} />
    </View>
    {children}
  </View>
)

const s = sheet({
  card: { marginHorizontal: SIDE_SPACE, padding: 32, borderRadius: 40, backgroundColor: colors.card },
  head: { flexDirection: 'row', alignItems: 'center', gap: 20, marginBottom: 24 },
  words: { flex: 1, gap: 8 },
  title: { fontSize: 40, fontWeight: 'bold', color: colors.text },
  text: { fontSize: 24, lineHeight: 36, color: colors.textSecondary },
  icon: { width: 120, height: 120 },
})
