/*
 * Holds the white card that reports are built from, its heading row, and the links drawn between
 * two stacked cards. It also builds the addresses of pictures on the resource host, which other
 * report components use as well.
 */
import { Image, type ImageProps } from 'expo-image'
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { settings } from '@/core/settings'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

export const Card = ({ children }: { children: ReactNode }) => <View style={s.card}>{children}</View>

/**
 * The hint's text element is drawn even without a `hint`: it takes the free width and so pushes
 * the children to the right end.
 */
type HeadProps = { icon: ImageProps['source']; title: string; hint?: string; children?: ReactNode }

/** A card's heading; the children stand at its right end. */
export const CardHead = ({ icon, title, hint, children }: HeadProps) => (
  <View style={s.head}>
    <Image source={icon} style={s.icon} />
    <Text role="heading" style={s.title}>
      {title}
    </Text>
    <Text style={s.hint}>{hint}</Text>
    {children}
  </View>
)

/** The address of a fixed picture of the resource host. */
export const remotePicture = (name: string) => encodeURI(`${settings.resourceOrigin}/app/${name}`)

/**
 * Built once when the module loads and shared by both links.
 */
const link = remotePicture('icon-connection.png')

/** Decorative links between two stacked cards. */
export const CardLinks = () => (
  <View style={s.links}>
    <Image source={link} style={s.link} />
    <Image source={link} style={s.link} />
  </View>
)

/**
 * A link is 96 high with margins of -34, so it takes up 28 between the cards and overlaps each by
 * 34. `zIndex` keeps it above the card that follows.
 */
const s = sheet({
  card: {
    marginHorizontal: SIDE_SPACE,
    paddingVertical: 44,
    paddingHorizontal: 32,
    borderRadius: 40,
    backgroundColor: colors.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 56, height: 56 },
  title: { fontSize: 34, fontWeight: 'bold', color: '#333333' },
  hint: { flex: 1, fontSize: 24, color: '#666666' },
  links: {
    zIndex: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginVertical: -34,
    marginHorizontal: SIDE_SPACE + 56,
  },
  link: { width: 24, height: 96 },
})
