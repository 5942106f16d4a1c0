/*
 * Shows the prizes of a claim in a dialog card. The award groups pass through `prizesOf` and
 * `mergePrizeItems`, and `prizeTile` turns each resulting prize into the props of a `PrizeBox`.
 * This happens at render and nothing is stored, so the tiles follow `prizeList`. The merged list
 * must hold an `id` only once, because it is the React key.
 */
import { ScrollView, Text, View } from 'react-native'
import { Glow } from '@/components/rewards/Glow'
import { BACKDROP_HINT, ORANGE } from '@/components/rewards/looks'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { ShadowBox } from '@/components/ui/layout/ShadowBox'
import { Mascot } from '@/components/ui/Mascot'
import type { AwardGroup } from '@/core/api'
import { mergePrizeItems, prizesOf } from '@/core/rewards/prizes'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { PrizeBox } from './PrizeBox'
import { prizeTile } from './prizeTile'

type Props = { isShow: boolean; backDropFn: () => void; prizeList: AwardGroup[] }

/**
 * The shadow goes to a `ShadowBox` around `box`, since `box` clips its contents and on iOS a
 * clipping view cuts off its own shadow. The radius passed there has to match the 32 of `box`.
 */
const shadow = { shadowColor: ORANGE, shadowOpacity: 0.2, shadowOffset: { width: 0, height: 2 }, shadowRadius: 8 }

/** Lists the prizes of the groups that were just claimed. */
export const PrizeReceivedModal = ({ isShow, backDropFn, prizeList }: Props) => (
  <DialogCard isVisible={isShow} onBackdropPress={backDropFn} hint={BACKDROP_HINT} style={s.card}>
    <Glow size={750} centre={-20} />
    <Mascot mood="cheering" size={220} style={s.mascot} />
    <Text role="heading" style={s.title}>
      恭喜获得
    </Text>
    <Text style={s.text}>
      可在<Text style={s.red}>个人中心-我的订单</Text>界面查看兑奖码
    </Text>
    <ShadowBox {...shadow} radius={scaleSize(32)}>
      <View style={s.box}>
        <ScrollView contentContainerStyle={s.grid}>
          {mergePrizeItems(prizesOf(prizeList)).map((prize) => (
            <PrizeBox key={prize.id} {...prizeTile(prize)} />
          ))}
        </ScrollView>
      </View>
    </ShadowBox>
  </DialogCard>
)

/**
 * `flexGrow` makes the grid at least as high as the box, so a few prizes are centred while many
 * still scroll. The box leaves 544 - 2 × 24 = 496 for a row: four tiles of 108 with three gaps of
 * 16 take 480, and a fifth would need 604.
 */
const s = sheet({
  card: { justifyContent: 'flex-end', gap: 16, width: 656, height: 596 },
  mascot: { position: 'absolute', top: -150 },
  title: { fontSize: 48, lineHeight: 60, fontWeight: 'bold', color: ORANGE },
  text: { fontSize: 26, lineHeight: 36, color: colors.textSecondary },
  red: { color: colors.attention },
  box: { overflow: 'hidden', width: 544, height: 340, borderRadius: 32, backgroundColor: colors.ivory },
  grid: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    justifyContent: 'center',
    columnGap: 16,
    rowGap: 20,
    paddingHorizontal: 24,
    paddingVertical: 46,
  },
})
