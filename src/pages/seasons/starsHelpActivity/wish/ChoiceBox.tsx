import Plus from 'lucide-react-native/icons/plus'
import { Pressable, Text } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { NameBubble } from '@/components/rewards/NameBubble'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { RewardDot } from '@/components/rewards/RewardDot'
import { LineIcon } from '@/components/ui/LineIcon'
import type { PrizeItem } from '@/core/api'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

/** The prize that is chosen in the wish list. A tap shows its name. */
export function ChoiceBox({ prize }: { prize: PrizeItem | undefined }) {
  const [name, showName] = useBriefly<string>(800)
  return (
    <Pressable
      role="button"
      aria-label={prize ? `已选择：${prize.item_name}` : '未选择'}
      onPress={() => prize && name === undefined && showName(prize.item_name)}
      style={[s.box, gradient('#52ACFF, #0B6FE0')]}
    >
      {prize?.icon ? (
        <PrizePicture url={prize.icon} size={72} />
      ) : (
        <>
          <LineIcon of={Plus} size={40} strokeWidth={4} color={colors.white} />
          <Text style={s.text}>未选择</Text>
        </>
      )}
      {!prize && <RewardDot />}
      {name !== undefined && <NameBubble name={name} />}
    </Pressable>
  )
}

const s = sheet({
  box: { zIndex: 1, alignItems: 'center', justifyContent: 'center', width: 88, height: 88, borderRadius: 18 },
  text: { fontSize: 24, lineHeight: 30, color: colors.white },
})
