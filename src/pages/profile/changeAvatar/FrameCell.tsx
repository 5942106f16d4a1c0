/*
 * Draws one avatar frame as a radio button in the grid. The picture comes from the app's own files
 * when the frame's address is a key of the map, and otherwise from the server. Selection, the worn
 * label and the lock are separate marks, so one cell can show several of them.
 */
import Lock from 'lucide-react-native/icons/lock'
import { Pressable, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { ServerImage } from '@/components/ui/ServerImage'
import { settings } from '@/core/settings'
import type { AvatarFrame } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import redFrame from '@/pages/assets/avatar-border.svg'
import standardFrame from '@/pages/assets/avatar-border-putong.svg'
import blueFrame from '@/pages/assets/avatar-border-zj.svg'
import { isLocked } from './rules'

/** The standard frames ship with the app; keyed by their address on the resource host. */
const avatarCacheMap: Partial<Record<string, number>> = {
  [`${settings.resourceOrigin}/app/avatar-frame-vip-blue.png`]: blueFrame,
  [`${settings.resourceOrigin}/app/avatar-frame-vip-red.png`]: redFrame,
  [`${settings.resourceOrigin}/app/avatar-frame-default.png`]: standardFrame,
}

/**
 * isSelected follows the user's taps, while isWorn marks the frame in use. They point to different
 * cells while the user tries on another frame.
 */
type Props = { frame: AvatarFrame; isSelected: boolean; isWorn: boolean; onPress: () => void }

/**
 * A locked frame can still be pressed, which lets the user preview it and read its condition. The
 * page's confirm button decides what happens next. An address that isn't in the map gives
 * undefined, and ?? then passes the address itself to ServerImage.
 */
export const FrameCell = ({ frame, isSelected, isWorn, onPress }: Props) => (
  <Pressable
    role="radio"
    aria-label={frame.f_name}
    aria-checked={isSelected}
    onPress={onPress}
    style={[s.cell, isSelected && s.selected]}
  >
    <ServerImage source={avatarCacheMap[frame.url] ?? frame.url} contentFit="contain" style={s.picture} />
    {isWorn && <Text style={s.worn}>使用中</Text>}
    {isLocked(frame) && (
      <View style={s.lock}>
        <LineIcon of={Lock} size={32} color={colors.textSecondary} />
      </View>
    )}
  </Pressable>
)

/** The height of the worn frame's label, which every cell leaves free. */
const BAND = hd(44, 60)

/**
 * The border is 6 wide even when transparent, so selecting a cell changes its colour and doesn't
 * shift the picture. BAND is both the cell's bottom padding and the label's line height, which
 * keeps the label off the picture.
 */
const s = sheet({
  cell: {
    alignItems: 'center',
    justifyContent: 'center',
    width: hd(270, 420),
    height: hd(270, 420),
    paddingBottom: BAND,
    overflow: 'hidden',
    borderWidth: 6,
    borderRadius: 40,
    borderColor: 'transparent',
    backgroundColor: colors.primaryPale,
  },
  selected: { borderColor: '#FFB914', backgroundColor: colors.cream },
  picture: { width: hd(205, 340), height: hd(205, 340) },
  worn: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    backgroundColor: colors.reward,
    fontSize: hd(26, 34),
    lineHeight: BAND,
    fontWeight: 'bold',
    color: '#5A3A00',
    textAlign: 'center',
  },
  lock: { position: 'absolute', padding: 14, borderRadius: 32, backgroundColor: colors.white },
})
