/*
 * Draws the card at the top of the avatar page: the user's avatar with a frame over it, and beside
 * it the name, validity and unlock condition of the selected frame. The card holds no state. The
 * page passes in the frame, the preview address and the days of membership.
 */
import Camera from 'lucide-react-native/icons/camera'
import { Pressable, Text, View } from 'react-native'
import { Avatar } from '@/components/ui/Avatar'
import { LineIcon } from '@/components/ui/LineIcon'
import type { AvatarFrame } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import { validityOf } from './rules'

type Props = {
  /** The frame that the lines describe. */
  selected?: AvatarFrame
  /** The address of the frame drawn over the avatar; empty for none. */
  preview: string
  /**
   * Appears in the text only for an active frame whose open_level isn't 0. Other frames show their
   * own time limit or 未激活.
   */
  memberDays: number
  onPressAvatar: () => void
}

/**
 * The camera badge lies inside the Pressable, so a tap on it counts as a tap on the avatar. The
 * lines are left out while there is no frame to describe, and preview can be empty even when
 * selected is set.
 */
export const AvatarCard = ({ selected, preview, memberDays, onPressAvatar }: Props) => (
  <View style={s.card}>
    <Pressable role="button" aria-label="换头像" onPress={onPressAvatar}>
      <Avatar size={hd(146, 240)} frame={preview} />
      <View style={s.camera}>
        <LineIcon of={Camera} size={32} color={colors.white} />
      </View>
    </Pressable>
    {selected && (
      <View style={s.lines}>
        <Text style={s.name}>{textOf(selected.f_name)}</Text>
        <Text style={s.line}>{validityOf(selected, memberDays)}</Text>
        <Text style={s.line}>{`激活条件：${textOf(selected.desc)}`}</Text>
      </View>
    )}
  </View>
)

/**
 * With flex 1 the lines take the width that the avatar leaves, so a long condition wraps within
 * the card.
 */
const s = sheet({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: hd(32, 64),
    marginTop: 24,
    marginHorizontal: SIDE_SPACE,
    padding: hd(36, 64),
    borderRadius: 48,
    backgroundColor: colors.card,
    boxShadow: '0 4px 16px rgba(0, 120, 200, 0.12)',
  },
  camera: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    padding: 12,
    borderWidth: 4,
    borderRadius: 40,
    borderColor: colors.white,
    backgroundColor: colors.primary,
  },
  lines: { flex: 1, gap: 12 },
  name: { fontSize: hd(36, 48), fontWeight: 'bold', color: '#3D396A' },
  line: { fontSize: hd(26, 32), color: colors.textSecondary },
})
