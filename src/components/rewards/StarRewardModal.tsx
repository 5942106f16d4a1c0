/*
 * Shows a star, an amount and, for a unit test, two extra lines in a dialog card. Taps outside the
 * card arrive through `onBackdropPress`, and taps on it land on an invisible button that fills the
 * card; both call `hideModal`. That button comes last so that it lies over the content.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { StarIcon } from './StarIcon'

type Props = { isShow: boolean; isTestAward?: boolean; star_num: number; hideModal: () => void }

/** Shows the stars granted for medals or for a unit test. A tap anywhere closes it. */
export const StarRewardModal = ({ isShow, isTestAward, star_num, hideModal }: Props) => (
  <DialogCard
    isVisible={isShow}
    title="获得奖励"
    hint={isTestAward ? '点击空白区域隐藏' : undefined}
    onBackdropPress={hideModal}
    style={s.card}
  >
    <StarIcon size={220} />
    <Text style={s.amount}>{star_num}</Text>
    {isTestAward && <Text style={s.unlocked}>已解锁答题赚星光功能！</Text>}
    <Pressable role="button" aria-label="关闭" onPress={() => hideModal()} style={StyleSheet.absoluteFill} />
  </DialogCard>
)

const s = sheet({
  card: { gap: 16, width: hd(560, 680) },
  amount: { fontSize: 72, fontWeight: 'bold', color: '#E08600' },
  unlocked: { fontSize: 30, color: colors.textSecondary },
})
