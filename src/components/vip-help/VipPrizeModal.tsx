/*
 * Sets two lists of VIP prizes side by side, those of the whole season and those an unlock gives
 * at once, and leads to the pay centre. Both go through the same grid and differ in heading and
 * tile height. The unlock button hands `unlock` to the parent gate's `guard` instead of calling
 * it, so the gate comes before both the closing and the navigation. For the assist pass the
 * navigation also carries a script.
 */
import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import { Image } from 'expo-image'
import { ScrollView, type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useParentGate } from '@/components/parent-gate'
import { fills } from '@/components/rewards/looks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import type { PrizeItem } from '@/core/api'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { PrizeBox } from './PrizeBox'
import { prizeTile } from './prizeTile'

type Props = {
  isShow: boolean
  /**
   * Used by the backdrop, the return button and `unlock`, so it has to be enough by itself to hide
   * the dialog.
   */
  backDropFn: () => void
  /** Every VIP prize of the season. */
  allList?: PrizeItem[]
  /** Those of the steps already reached. */
  canGetList?: PrizeItem[]
  /** Shown by the assist pass, which takes the annual package. */
  isViphelp?: boolean
}

/**
 * Sets a global variable in the page that runs it, so the name and the value must agree with what
 * that page reads.
 */
const SELECT_ANNUAL_PACKAGE = 'window.__vipId__=9;'

/** What a membership would add to a pass, and the way to the pay centre. */
export function VipPrizeModal({ isShow, backDropFn, allList = [], canGetList = [], isViphelp = false }: Props) {
  const needsParent = useIsInIosReview()
  const guard = useParentGate(needsParent, isShow)

  const unlock = () => {
    backDropFn()
    // Spreading `false` adds nothing: without `isViphelp` the params have no `injectedJavaScript`
    // key at all.
    navigate('payCenter', {
      source: isViphelp && needsParent ? '助力通行证_首页' : '星光通行证_首页',
      ...(isViphelp && { injectedJavaScript: SELECT_ANNUAL_PACKAGE }),
    })
  }

  return (
    <DialogCard isVisible={isShow} onBackdropPress={backDropFn} style={[s.card, gradient('#EDEDFF, #FFFFFF')]}>
      <View style={s.titleRow}>
        <Image source={crown} style={s.crown} />
        <Text role="heading" style={s.title}>
          VIP专属奖励
        </Text>
      </View>
      <PrizeGrid heading="活动结束前解锁并全部达成可获得：" prizes={allList} tileStyle={s.tallTile} />
      <PrizeGrid heading="解锁后可获得：" prizes={canGetList} />
      <View style={s.buttons}>
        <PillButton
          text="返回"
          kind="pale"
          color={colors.textSecondary}
          onPress={() => backDropFn()}
          style={[s.button, fills.grey]}
        />
        <PillButton text="立即解锁" onPress={() => guard(unlock)} style={[s.button, gradient('#FF8A3D, #F0382B')]} />
        <Image source={sparkles} pointerEvents="none" style={s.sparkles} />
      </View>
    </DialogCard>
  )
}

/**
 * `tileStyle` comes after the grid's own `tile`, so its values win: `tallTile` turns the height of
 * 96 into 100 and leaves the width alone.
 */
type GridProps = { heading: string; prizes: PrizeItem[]; tileStyle?: StyleProp<ViewStyle> }

/**
 * The heading is also the accessible name of the group. `prizeTile` sets neither `isGet`, `isMask`
 * nor `isLocked`, so these tiles show no veil and no lock. An empty list leaves the heading over
 * an empty box.
 */
const PrizeGrid = ({ heading, prizes, tileStyle }: GridProps) => (
  <View role="group" aria-label={heading} style={s.box}>
    <Text style={s.heading}>{heading}</Text>
    <ScrollView contentContainerStyle={s.grid}>
      {prizes.map((prize) => (
        <PrizeBox key={prize.id} {...prizeTile(prize)} isVipModal style={[s.tile, tileStyle]} imgStyle={s.picture} />
      ))}
    </ScrollView>
  </View>
)

/**
 * A row holds five tiles: 5 × 96 and 4 gaps of 16 make 544, and with the left padding of 20 they
 * reach 564 of the 590. The remaining 26 act as the right margin, which is why `paddingRight` can
 * be 0; a sixth tile would need 676. The bottom padding of 60 lets the last row scroll clear of
 * the box's edge.
 */
const s = sheet({
  card: { justifyContent: 'space-between', width: 656, height: 1190, padding: 32 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  crown: { width: 104, height: 104, transform: [{ rotate: '-14deg' }] },
  title: { fontSize: 52, fontWeight: 'bold', color: '#5038CE' },
  box: { overflow: 'hidden', width: 590, height: 424, borderRadius: 32, backgroundColor: '#E4E1FF' },
  heading: {
    paddingHorizontal: 24,
    fontSize: 28,
    lineHeight: 72,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: '#6A55E8',
  },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 16,
    rowGap: 20,
    padding: 20,
    paddingRight: 0,
    paddingBottom: 60,
  },
  tile: { width: 96, height: 96, borderRadius: 12 },
  tallTile: { height: 100 },
  picture: { width: 70, height: 70 },
  buttons: { flexDirection: 'row', alignSelf: 'stretch', gap: 24 },
  button: { flex: 1 },
  sparkles: { position: 'absolute', top: -20, right: -8, width: 64, height: 64 },
})
