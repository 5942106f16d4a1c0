/*
 * Draws one prize tile: the picture, then the optional veil, the count, the lock and the name
 * bubble, in that order, so that later parts lie on top. A physical or a virtual palette supplies
 * frame and ground, and the caller's styles are merged over them. The only state is the name shown
 * for a moment after a tap; everything else follows from the props.
 */
import type { ImageProps } from 'expo-image'
import Lock from 'lucide-react-native/icons/lock'
import { Pressable, type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { NameBubble } from '@/components/rewards/NameBubble'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { LineIcon } from '@/components/ui/LineIcon'
import type { PrizeItem } from '@/core/api'
import { isPhysical } from '@/core/rewards/prizes'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { SLATE, units } from './looks'
import { Veil } from './Veil'

type Props = {
  url?: string
  count?: number
  name?: string
  /** A physical prize. */
  isReal?: boolean
  /**
   * Lays the veil over the picture and turns the count white so that it stays readable.
   */
  isMask?: boolean
  /** A check mark inside the veil of `isMask`. */
  isGet?: boolean
  /**
   * Adds a lock that hangs over the top right corner. It is only a mark: the tile still takes
   * taps.
   */
  isLock?: boolean
  /**
   * Runs on each tap in addition to the name bubble, not instead of it.
   */
  touchFn?: () => void
  boxStyle?: StyleProp<ViewStyle>
  imageStyle?: ImageProps['style']
  textStyle?: StyleProp<TextStyle>
  /** Replaces the frame's colour unless empty. */
  borderColorStr?: string
}

const physical = { frame: '#FFF2C3', ground: gradient('#FED56D 20%, #FFE89A') }
const virtual = { frame: '#69A2FE', ground: gradient('rgba(0, 117, 255, 0.5) 20%, rgba(82, 172, 255, 0.5)') }

/** The props with which the tile shows this prize. */
export const starsTile = (prize: PrizeItem) => ({
  url: prize.icon,
  count: prize.count,
  name: prize.item_name,
  isReal: isPhysical(prize),
})

/** A prize of the star pass with its count. A tap shows its name. */
export function StarsPrizeBox(props: Props) {
  // A prize without a count is shown as ×0 rather than left out.
  const { url, count = 0, name = '', isReal, isMask, isGet, isLock, touchFn, borderColorStr } = props
  const [isNamed, showName] = useBriefly<true>(1000)
  const { frame, ground } = isReal ? physical : virtual

  const press = () => {
    showName(true)
    touchFn?.()
  }

  // `raised` stands after `boxStyle`, so while the name shows, its zIndex of 9 wins over one from
  // the caller and the bubble can lie above neighbouring tiles.
  return (
    <Pressable
      role="button"
      aria-label={`${name}×${count}${isGet ? ' 已领取' : ''}`}
      onPress={press}
      style={[s.tile, ground, { borderColor: borderColorStr || frame }, props.boxStyle, isNamed && s.raised]}
    >
      <PrizePicture url={url} size={units(64)} style={props.imageStyle} />
      {isMask && <Veil isChecked={isGet} />}
      <Text style={[s.count, isMask && s.onVeil, props.textStyle]}>×{count}</Text>
      {isLock && (
        <View style={s.lock}>
          <LineIcon of={Lock} size={22} strokeWidth={3} color={colors.white} />
        </View>
      )}
      {isNamed && <NameBubble name={name} />}
    </Pressable>
  )
}

const s = sheet({
  tile: { alignItems: 'center', width: units(88), height: units(88), borderWidth: 4, borderRadius: 18 },
  raised: { zIndex: 9 },
  count: { position: 'absolute', bottom: 0, fontSize: 24, lineHeight: 26, fontWeight: 'bold', color: '#0A2F5C' },
  onVeil: { color: colors.white },
  lock: { position: 'absolute', top: -12, right: -12, padding: 6, borderRadius: 18, backgroundColor: SLATE },
})
