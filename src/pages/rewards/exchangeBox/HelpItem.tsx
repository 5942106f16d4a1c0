import Check from 'lucide-react-native/icons/check'
import User from 'lucide-react-native/icons/user'
import { Pressable } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { NameBubble } from '@/components/rewards/NameBubble'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

type Props = {
  /** A friend who assisted fills this place. */
  ischeck: boolean
  idx: number
  name: string
  /** In design units. */
  boxSize?: number
}

/** One avatar of the assist progress. A tap on a friend's shows the name. */
export function HelpItem({ ischeck, idx, name, boxSize = 40 }: Props) {
  const [isNamed, showName] = useBriefly<true>(1000)
  const size = scaleSize(boxSize)
  const Icon = ischeck ? Check : User
  return (
    <Pressable
      role="button"
      aria-label={ischeck ? `助力好友${idx + 1}` : '等待助力'}
      disabled={!ischeck}
      onPress={() => showName(true)}
      style={[s.avatar, ischeck && s.checked, idx > 0 && s.overlapping, { zIndex: idx, width: size, height: size }]}
    >
      <Icon size={size * 0.55} strokeWidth={3} color={colors.white} />
      {isNamed && <NameBubble name={name} style={s.bubble} />}
    </Pressable>
  )
}

const s = sheet({
  avatar: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderRadius: 100,
    borderColor: colors.white,
    backgroundColor: '#BDC4E6',
  },
  checked: { backgroundColor: '#20C05A' },
  overlapping: { marginLeft: -10 },
  bubble: { marginTop: 10 },
})
