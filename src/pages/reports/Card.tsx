import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { settings } from '@/core/settings'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

export const Card = ({ children }: { children: ReactNode }) => <View style={s.card}>{children}</View>

const link = `${settings.resourceOrigin}/app/icon-connection.png`

/** Holds two cards together, one under the other. */
export const CardLinks = () => (
  <View style={s.links}>
    <Image source={link} style={s.link} />
    <Image source={link} style={s.link} />
  </View>
)

const s = sheet({
  card: {
    marginHorizontal: SIDE_SPACE,
    paddingVertical: 44,
    paddingHorizontal: 32,
    borderRadius: 40,
    backgroundColor: '#FFFFFF',
  },
  links: {
    zIndex: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginVertical: -34,
    marginHorizontal: SIDE_SPACE + 56,
  },
  link: { width: 24, height: 96 },
})
