/*
 * Draws a prize as a coloured tile with its picture and count, and adds layers for masked,
 * received and locked. Source order decides what is dimmed: the mask veil lies under the picture
 * and the count, the received veil over both. The tile's only state is `isNamed`, which a tap sets
 * through `useBriefly`; while it is set, the name bubble is drawn and the tile raised.
 */
import type { ImageProps } from 'expo-image'
import Check from 'lucide-react-native/icons/check'
import Lock from 'lucide-react-native/icons/lock'
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { NameBubble } from '@/components/rewards/NameBubble'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

type Props = {
  /** A physical prize. */
  isReal?: boolean
  /** The tile stands in the VIP prize overview. */
  isVipModal?: boolean
  cnt?: number
  name?: string
  icon?: string
  /** Received: dimmed, with a check mark. */
  isGet?: boolean
  /**
   * Darkens the ground behind the picture. It gives way to `isGet`, so the two veils are never
   * stacked, and it keeps the count of a physical prize white.
   */
  isMask?: boolean
  isLocked?: boolean
  style?: StyleProp<ViewStyle>
  imgStyle?: ImageProps['style']
}

/**
 * Physical prizes get a yellow ground and others a violet one, each in a second pair of shades for
 * the VIP overview. The defaults make a missing flag count as false.
 */
function groundOf(isReal = false, isVipModal = false) {
  if (isReal) return gradient(isVipModal ? '#FFEFC2, #FFD56B' : '#FFFBEA, #FFE39A')
  return gradient(isVipModal ? '#B6A4FF, #6F5BF0' : '#A98BFF, #6A4BEA')
}

/** A season prize with its count. A tap shows its name. */
export function PrizeBox({ isReal, isVipModal, cnt, name, icon, isGet, isMask, isLocked, style, imgStyle }: Props) {
  const [isNamed, showName] = useBriefly<true>(1000)
  // The tile doesn't clip its contents, so the veils need its radius or their corners would stick
  // out. Flattening lets a radius from the caller win: `VipPrizeModal` passes 12, which replaces
  // the tile's own 32.
  const { borderRadius } = StyleSheet.flatten([s.tile, style])
  return (
    <Pressable
      role="button"
      aria-label={`${name ?? ''}×${cnt ?? 0}${isGet ? ' 已领取' : ''}`}
      onPress={() => showName(true)}
      style={[s.tile, groundOf(isReal, isVipModal), style, isNamed && s.raised]}
    >
      {isMask && !isGet && <View style={[StyleSheet.absoluteFill, s.veil, { borderRadius }]} />}
      <PrizePicture url={icon} size={80} style={imgStyle} />
      <Text style={[s.count, isReal && !isMask && s.realCount]}>×{cnt ?? 0}</Text>
      {isGet && (
        <View style={[StyleSheet.absoluteFill, s.veil, { borderRadius }]}>
          <LineIcon of={Check} size={44} strokeWidth={4} color={colors.white} />
        </View>
      )}
      {isLocked && (
        <View style={s.lock}>
          <LineIcon of={Lock} size={22} strokeWidth={3} color={colors.white} />
        </View>
      )}
      {isNamed && <NameBubble name={name ?? ''} />}
    </Pressable>
  )
}

/**
 * `raised` puts the tapped tile above its neighbours, so tiles drawn after it don't cover its
 * bubble.
 */
const s = sheet({
  tile: { alignItems: 'center', width: 108, height: 112, paddingTop: 4, borderRadius: 32 },
  raised: { zIndex: 9 },
  count: { position: 'absolute', bottom: 2, fontSize: 24, lineHeight: 28, fontWeight: 'bold', color: colors.white },
  realCount: { color: colors.textSecondary },
  veil: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  lock: {
    position: 'absolute',
    top: 6,
    right: 6,
    padding: 6,
    borderRadius: 18,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
})
